/*
 * Creates the shared voice plug-in on demand and clears old clips with it.
 */
#include "features/chat/voice/VoicePlugin.h"

#include "features/chat/voice/VoicePlay.h"

VoicePlugin& VoicePlugin::GetInstance() { return The<VoicePlugin>(); }

VoicePlugin::VoicePlugin() : voicePlay(VoicePlay::Instance()) { fileUtility.OnVoicePluginInit(); }
