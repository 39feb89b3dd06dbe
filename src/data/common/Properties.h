#pragma once
#include <functional>
#include <map>
#include <string>
#include <vector>

// What heroes, equipment and collections are worth, by HeroPropEnum. Tables write it as "1,120;5,0.15".
namespace CommonMethod {
struct PropStrStruct {
  int PropEnum = 0;
  std::string Name, ValueStr;  // "Critical", "15%"
};

std::string GetPropertyName(int property);
std::string_view GetPropIconName(int property);
std::string_view GetPropertySpriteName(int property);  // "" but for the commonest
std::string_view GetNewPropertySpriteName(int property);
bool GetPropIsPercent(int property);

// For display. One wrong entry fails the whole text: it is logged, and the list is empty.
std::vector<PropStrStruct> Str2PropStr(std::string_view text);

// Into a map of values; wrong entries are left out. `fun` turns the text's value and the map's into the one to take.
using PropertyFunction = std::function<double(double value, double current)>;
void SetPropertyValue(std::string_view text, std::map<int, double>& values, const PropertyFunction& fun = {});
void AddPropertyValue(std::string_view text, std::map<int, double>& values, const PropertyFunction& fun = {});

// Grades by HeroAttributeEvaluate: "SSS" down to "E", and how full their bar is.
std::string_view GetPropertyEvaluateName(int grade);
float GetPropertyEvaluatePercent(int grade);
}
