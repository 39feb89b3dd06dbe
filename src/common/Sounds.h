#pragma once
#include <string>
#include <string_view>

namespace CommonMethod {
void PlayUIAudio(const std::string& clipName);
void StopUIAudio(const std::string& clipName);

// On the first channel that has room, and not at all where none has.
void PlayUIAudioAutoSwitchChannel(const std::string& clipName);  // of the two for pages
void PlayAudioAutoSwitchChannel(const std::string& clipName);    // of these and that of effects

bool IsAudioCopyRightEnable(std::string_view audioName);  // false for a file that its owners bar
}
