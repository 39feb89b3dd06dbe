/*
 * Checks that a type's name comes with its namespace.
 */
#include "base/TypeName.h"

#include <gtest/gtest.h>

namespace shop {
struct Goods {};
}

TEST(TypeName, IsWrittenAsInTheSource) { EXPECT_EQ(TypeName<shop::Goods>(), "shop::Goods"); }
