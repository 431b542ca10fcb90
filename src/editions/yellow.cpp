#include "app/Program.h"

int main(int argc, char *argv[])
{
    return runVarnel(argc, argv, {.icon = ":/icons/yellow.png", .readsResults = false});
}
