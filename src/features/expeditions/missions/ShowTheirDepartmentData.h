#pragma once
#include <string>
#include <vector>

// What the page "UIShowTheirDepartments" lists.
struct ShowTheirDepartmentData {
  std::string Title{};  // a text key
  std::vector<int> Heros{};
};
