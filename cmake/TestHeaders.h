#pragma once
#include "EngineHeaders.h"

#define GTEST_HAS_PTHREAD 1  // as the library tells the compiler for every test
#include <gmock/gmock.h>
#include <gtest/gtest.h>
