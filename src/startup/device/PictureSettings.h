#pragma once

// Carries out the graphics settings that the player has chosen, and stores them. Post-processing and reflections are
// looked up by those who draw them.
namespace PictureSettings {
void ApplyAfterLogin(bool appliesAll = true);  // a recommended preset, what the device supports, all settings
void ApplyAllSetting();
void ApplyResolutionSetting();
void ApplyFXAASetting();
void ApplyPostProcessSetting();
inline void ApplyReflectionSetting() {}
void ApplyShadowSetting();
void ApplyFPSSetting();
}
