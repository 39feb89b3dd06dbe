#pragma once

// How a unit returns to its place after a skill: with a jump, at once, or dropping from above.
enum class SpecialCamJumpbackType { Normal, JustDo, Shock };
