#pragma once
#include <optional>
#include <string>

// What a skill of the training room adds: "Attack" and "2.5", which is a percentage. Tables write it as "1,0.025".
struct SkillBonus {
  std::string name, percent;

  static std::optional<SkillBonus> Of(std::string_view propAdd);  // none for a level without any
  std::string Words() const;                                      // in a sentence
};
