#pragma once
#include <string>
#include <typeinfo>

std::string TypeName(const std::type_info& type);  // "Bag::Cell", as it is written in the source

template <class T>
const std::string& TypeName() {
  static const std::string name = TypeName(typeid(T));
  return name;
}
