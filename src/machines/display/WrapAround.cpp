#include "display/WrapAround.h"

#include <algorithm>

WrapAroundPage wrapAroundPage(int lineCount, int rowCount)
{
    rowCount = std::max(1, rowCount);
    WrapAroundPage page;
    page.rule = lineCount % rowCount + 1;
    for (int row = 0; row < std::max(rowCount, page.rule + 1); ++row)
        page.lines.append(lineCount + row - page.rule - (row > page.rule ? rowCount : 0));
    return page;
}

int linesToClearPage(int lineCount, int rowCount)
{
    rowCount = std::max(1, rowCount);
    return 2 * rowCount - lineCount % rowCount;
}
