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

TEST(Fields, AreNamedByTheCompiler) {
  Record record;
  record.name = "a";
  std::string names;
  fields::Visit(record, [&](std::string_view name, auto& value) {
    names += name;
    names += ' ';
    if constexpr (std::is_same_v<decltype(value), std::string&>) value = "b";
  });
  EXPECT_EQ(names, "name inner one three held ");
  EXPECT_EQ(record.name, "b");
}
}
