#pragma once
#include <string>

// Texts by number that are needed before the text table is there: the resource "language", lines of "number|text".
class LanguageTool {
 public:
  static std::string GetTextNoUpdate(int key);  // "", with an error line, for a missing one

  static void InitNoUpdate();
  static void LoadText(std::string_view lines);  // in place of the resource
  static bool IsInit();
  static void Reset();  // the texts stay
};
