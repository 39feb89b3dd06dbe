/*
 * Keeps the player's name frames as of the latest SCNameFrameInfo, looks up the worn one in that
 * list by its id, and empties both on Reset.
 */
#include "features/collections/name_frames/DecorateFarmeDataSingleton.h"

static const LoginDataEntry<DecorateFarmeDataSingleton> decorateFarmeDataEntry;

void DecorateFarmeDataSingleton::Listen() {
  On([this](const msg::SCNameFrameInfo& info) {
    nameFrames = info.nameFrames;
    const auto isWorn = [&](const auto& frame) { return frame->nameFrameId == info.curNameFrameId; };
    const auto worn = std::ranges::find_if(nameFrames, isWorn);
    if (worn != nameFrames.end()) CurrentNameFrame = *worn;
  });
}

void DecorateFarmeDataSingleton::Reset() {
  nameFrames.clear();
  CurrentNameFrame = nullptr;
}
