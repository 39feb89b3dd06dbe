#pragma once
#include <string_view>

// Tells the log which calls asked for a text that the text table lacks. Who asked does not wait for it.
void ReportMissingText(std::string_view key);
