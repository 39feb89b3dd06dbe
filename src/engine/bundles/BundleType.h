#pragma once
#include <cstdint>

// What the lists of resources tell bundles apart by.
enum class BundleType : int32_t { SingleDirect, Single, Complex, Common, Scene, SceneDepend, Shader };
