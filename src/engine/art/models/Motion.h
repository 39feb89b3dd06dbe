#pragma once
#include "engine/animation/Clip.h"
#include "engine/art/ArtText.h"

namespace art {
class Library;

// A clip as an art file writes it: poses of bones, evenly spread over its length or at the parts that `at` names.
//
//   wave length=1.2 at=[0,.3,1] from=stand
//     "R UpperArm" turn=[(0,0,10),(0,0,150),(0,0,10)]
//
// The file's first line names a model with these bones. Every clip keys all that the motion "rest" keys.
struct Motion {
  std::shared_ptr<const Clip> clip;

  std::shared_ptr<const Clip> As(const std::string& name, float length, bool loop) const;  // stretched; 0 keeps it
};

std::map<std::string, Motion, std::less<>> ReadMotions(const std::vector<form::Node>& lines, Library& library);
}
