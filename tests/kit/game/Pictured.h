#pragma once
#include "engine/drawing/Display.h"

#include <gtest/gtest.h>

// For people to look at: with PICTURES set to a folder, what is on the screen is saved there under that name.
inline void KeepPicture(const std::string& name) {
  if (const char* folder = getenv("PICTURES")) EXPECT_TRUE(SavePicture(std::string(folder) + "/" + name + ".png"));
}
