#pragma once
#include "engine/drawing/Surface.h"

// The white pictures that particles and trails have without any art.
enum class Speck { Glow, Disc, Square, Ring, Bubble, Star, Streak, Smoke, Flame, Cross, Crescent, Band };

const std::shared_ptr<const Surface>& PictureOf(Speck speck);
