#pragma once
#include <string>

// A word in the path of a guide's control that stands for what only its page knows, such as the row to be pressed.
// Features enter theirs beside those pages:
//   static const GuideWord firstBook{"$FirstBiography$", [] { return The<Shelf>().FirstBook(); }};
class GuideWord {
 public:
  using Meaning = std::string (*)();  // "" for nothing: then the control is not found
  GuideWord(std::string_view word, Meaning meaning);

  static std::string Fill(std::string path);
};
