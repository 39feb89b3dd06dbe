/*
 * Order matters in both enums: layers serve as animator layer indexes, and priorities are compared
 * with `>`.
 */
#pragma once

enum class AnimationLayer { Body, Face };
enum class AnimatorCtrlLayerPriority { Normal, High };
