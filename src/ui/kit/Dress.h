#pragma once
#include "ui/kit/Look.h"

class Plate;
class Text;

// Gives nodes a look. All of these may be said again of a node that has one.
namespace dress {
FlowItem& Size(Node& node, const Look& look);  // and its place, if that is outside of the flow
Plate& Surface(Node& node, theme::Paint paint);
FlowLayout& Inside(Node& node, const Look& look);
FlowLayout& Box(Node& node, const Look& look);  // all three
Text& Label(Node& node, const Look::Letters& letters);

Look Styled(std::vector<std::string_view> styles, const Look::Letters& letters = {});
}
