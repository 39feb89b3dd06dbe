/*
 * Feeds fuzzed bytes to the audio clip reader, starting from one tiny WAVE file.
 */
#include "engine/sound/AudioClip.h"
#include "fuzz/FuzzedReader.h"

static FuzzedReader sounds([](std::string_view bytes) { (void)AudioClip::Read(bytes, "clip"); },
                           [] {
                             // The length is given because a plain literal would end at its first
                             // zero byte.
                             return Samples{std::string(
                                 "RIFF\x28\0\0\0WAVEfmt \x10\0\0\0\1\0\1\0\x40\x1f\0\0\x80\x3e\0\0\2\0\x10\0"
                                 "data\4\0\0\0\1\2\3\4",
                                 48)};
                           });
