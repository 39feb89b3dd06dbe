#pragma once
#include "ui/kit/OutlineLook.h"

class Plate;
class Text;

// Gives nodes a look. All of these may be said again of a node that has one.
namespace dress {
FlowItem& Size(Node& node, const OutlineLook& look);  // and its place, if that is outside of the flow
Plate& Surface(Node& node, theme::Paint paint);
FlowLayout& Inside(Node& node, const OutlineLook& look);
FlowLayout& Box(Node& node, const OutlineLook& look);  // all three
Text& Label(Node& node, const OutlineLook::Letters& letters);

std::string Caption(const std::string& english);  // a row `Caption_Claim` of the texts translates "Claim"

OutlineLook Styled(std::vector<std::string_view> styles, const OutlineLook::Letters& letters = {});
}
