#pragma once
#include "base/Text.h"

#include <string>
#include <unordered_map>

// By the path of an asset or a bundle, whatever the case of its letters.
struct PathHash {
  using is_transparent = void;
  size_t operator()(std::string_view path) const {
    uint64_t hash = 0xcbf29ce484222325;
    for (const unsigned char letter : path) {
      hash = (hash ^ (letter | (letter >= 'A' && letter <= 'Z' ? 0x20 : 0))) * 0x100000001b3;
    }
    return hash;
  }
};

struct SamePath {
  using is_transparent = void;
  bool operator()(std::string_view a, std::string_view b) const { return text::SameIgnoringCase(a, b); }
};

template <class T>
using PathMap = std::unordered_map<std::string, T, PathHash, SamePath>;
