#pragma once
#include <string_view>

class InputField;

// What developers type where players type a name: "[DEBUG]:ShowFPS".
namespace developer {
void RunIfCommand(std::string_view text, InputField& input);
void ShowFPS(bool isShow);
}
