/*
 * Visits the members of plain structs by name, once through a list the class declares itself and
 * once with no list at all. In both cases a callback receives the name and a reference to the
 * member.
 */
#include "base/Fields.h"

#include <gtest/gtest.h>

namespace {
struct Inner {
  int x = 0, y = 0;
};
struct Record {
  std::string name;
  std::vector<Inner> inner;
  Inner one{3, 4};
  std::array<float, 3> three{};
  std::shared_ptr<int> held = {};
};

struct Derived : Inner {
  float length = 2;
  bool loop = true;
  using Fields = FieldList<&Derived::length, &Derived::loop>;
};

// The list replaces the search for members, so the inherited x and y are not visited.
TEST(Fields, AreListedByAClassWithABase) {
  std::string all;
  const Derived derived;
  fields::Visit(derived, [&](std::string_view name, const auto& value) { all += fmt::format("{}={} ", name, value); });
  EXPECT_EQ(all, "length=2 loop=true ");
}

TEST(Fields, AreNamedByTheCompiler) {
  Record record;
  record.name = "a";
  std::string names;
  fields::Visit(record, [&](std::string_view name, auto& value) {
    names += name;
    names += ' ';
    // The callback is compiled for each member's type, and assigning "b" to the vector or the
    // array would not compile.
    if constexpr (std::is_same_v<decltype(value), std::string&>) value = "b";
  });
  EXPECT_EQ(names, "name inner one three held ");
  EXPECT_EQ(record.name, "b");
}
}
