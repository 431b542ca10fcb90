#include "team/Team.h"

Team::Team() = default;
Team::~Team() = default;

void Team::start()
{
    titles.begin();
    transport.start();
}
