/*
 * Keeps ready-made ids for shader properties, so that code which sets them can pass an id instead
 * of a string.
 */
#pragma once
#include "engine/looks/PropertyId.h"

// The properties of shaders that are set often, looked up once.
struct ShaderPropertyBinding {
  // The string is what has to match the shader, not the C++ name: _MainText stands for "_MainTex",
  // and the two GlobalCharactorColor names carry no leading underscore.
  static inline const PropertyId _MainText = "_MainTex", _ReflectionTex = "_ReflectionTex",
                                 _LightSHSwitch = "_LightSHSwitch", GlobalCharactorColor = "GlobalCharactorColor",
                                 EnableGlobalCharactorColor = "EnableGlobalCharactorColor",
                                 _CustomLightDir = "_CustomLightDir", _Temp1 = "_Temp1", _Temp2 = "_Temp2",
                                 _offsets = "_offsets", _TileTex = "_TileTex", _Cutoff = "_Cutoff", _Color = "_Color",
                                 _DepthRange = "_DepthRange", _SimpleReflectionColor = "_SimpleReflectionColor",
                                 _AlphaValue = "_AlphaValue", _Time = "_Time",
                                 _OceanGravityScale = "_OceanGravityScale", _OceanWaveA = "_OceanWaveA",
                                 _OceanWaveB = "_OceanWaveB", _OceanWaveC = "_OceanWaveC", _OceanWaveD = "_OceanWaveD";
};
