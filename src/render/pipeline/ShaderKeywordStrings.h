/*
 * Gives the shader keywords C++ names, so that code which switches them shares one spelling with
 * the shaders. The text in quotes is what has to match a shader, letter case and underscores
 * included; the constants can be renamed without touching any shader.
 */
#pragma once

// The keywords of the pipeline, which hold for all shaders.
namespace ShaderKeywordStrings {
// Each constant is a pointer to characters, so compare the text and not the pointers.
inline constexpr auto MainLightShadows = "_MAIN_LIGHT_SHADOWS";
inline constexpr auto MainLightCharacterShadows = "_MAIN_LIGHT_CHARACTER_SHADOWS";
inline constexpr auto MainLightShadowCascades = "_MAIN_LIGHT_SHADOWS_CASCADE";
inline constexpr auto LIGHT_BUILD_PER_OBJECT = "_LIGHT_BUILD_PER_OBJECT";
// The letters stand in a different order in LightBuildMethod::FPTL, so a search for this method
// needs both spellings.
inline constexpr auto LIGHT_BUILD_FTPL = "_LIGHT_BUILD_FTPL";
inline constexpr auto LIGHT_BUILD_CLUSTER = "_LIGHT_BUILD_CLUSTER";
inline constexpr auto ShadowCascadesBlend = "_CASCADES_BLEND";
inline constexpr auto AdditionalLightShadows = "_ADDITIONAL_LIGHT_SHADOWS";
inline constexpr auto SoftShadows = "_SHADOWS_SOFT";
// This keyword and the next have no leading underscore, unlike their neighbours.
inline constexpr auto LightmapShadowMixing = "LIGHTMAP_SHADOW_MIXING";
inline constexpr auto ShadowsShadowMask = "SHADOWS_SHADOWMASK";
inline constexpr auto UseCharacterFillLight = "_USE_CHAR_FILL_LIGHT";
inline constexpr auto UseCharacterCustomIBL = "_CHARACTER_CUSTOM_IBL";
inline constexpr auto UseCharacterHairShadowMask = "_USE_HAIR_SHADOW_MASK";
// The number of samples is part of the keyword, with one of its own for no multisampling.
inline constexpr auto DepthNoMsaa = "_DEPTH_NO_MSAA";
inline constexpr auto DepthMsaa2 = "_DEPTH_MSAA_2";
inline constexpr auto DepthMsaa4 = "_DEPTH_MSAA_4";
inline constexpr auto DepthMsaa8 = "_DEPTH_MSAA_8";
inline constexpr auto LinearToSRGBConversion = "_LINEAR_TO_SRGB_CONVERSION";
inline constexpr auto UseFastSRGBLinearConversion = "_USE_FAST_SRGB_LINEAR_CONVERSION";
inline constexpr auto HighTAAQuality = "_HIGH_TAA";
inline constexpr auto MiddleTAAQuality = "_MIDDLE_TAA";
inline constexpr auto LOWTAAQuality = "_LOW_TAA";
// The three presets carry the same names as the values of AntialiasingQuality.
inline constexpr auto SmaaLow = "_SMAA_PRESET_LOW";
inline constexpr auto SmaaMedium = "_SMAA_PRESET_MEDIUM";
inline constexpr auto SmaaHigh = "_SMAA_PRESET_HIGH";
// The text of this and the next keyword does not mention Panini, so search the shaders for the
// short form.
inline constexpr auto PaniniGeneric = "_GENERIC";
inline constexpr auto PaniniUnitDistance = "_UNIT_DISTANCE";
// Quality and dirt are joined in one keyword: high quality with dirt is _BLOOM_HQ_DIRT and not two
// keywords together.
inline constexpr auto BloomLQ = "_BLOOM_LQ";
inline constexpr auto BloomHQ = "_BLOOM_HQ";
inline constexpr auto BloomLQDirt = "_BLOOM_LQ_DIRT";
inline constexpr auto BloomHQDirt = "_BLOOM_HQ_DIRT";
inline constexpr auto UseRGBM = "_USE_RGBM";
inline constexpr auto Distortion = "_DISTORTION";
inline constexpr auto ChromaticAberration = "_CHROMATIC_ABERRATION";
inline constexpr auto HDRGrading = "_HDR_GRADING";
inline constexpr auto TonemapACES = "_TONEMAP_ACES";
inline constexpr auto TonemapNeutral = "_TONEMAP_NEUTRAL";
inline constexpr auto FilmGrain = "_FILM_GRAIN";
inline constexpr auto Fxaa = "_FXAA";
inline constexpr auto Dithering = "_DITHERING";
inline constexpr auto RenderEarlyOpaqueRT = "_RENDER_EARLY_OPAQUE_RT";
// The constant and its text differ in more than style here: the shader knows it by
// _USE_TERRAIN_BLEND.
inline constexpr auto localTerrainBlend = "_USE_TERRAIN_BLEND";
inline constexpr auto HighQualitySampling = "_HIGH_QUALITY_SAMPLING";
inline constexpr auto HEIGHT_FOG_ENABLE = "HEIGHT_FOG_ENABLE";
// Mixed case is part of this keyword and has to be kept.
inline constexpr auto ReflectionON = "Reflection_ON";
}
