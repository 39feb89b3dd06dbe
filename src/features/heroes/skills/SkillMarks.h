#pragma once
#include <string_view>

class SkillData;

// The little picture that tells what kind of skill it is.
std::string_view SkillMarkOf(const SkillData& skill);
