/*
 * Keeps the formation of one mode as the server knows it. `kept` is the saved formation, and
 * CurrentDefineFormation is either that same object or a clone on another layout. Fetch or HearOf
 * brings the first record, and SwitchToFormation moves between saved and clone. Save only sends;
 * the state here changes when the answer reaches Listen and RefreshFormation.
 */
#include "features/formations/holders/ModeFormationData.h"

#include "base/Log.h"
#include "data/player/PlayerRoleData.h"

void ModeFormationData::Listen() {
  On([this](const msg::SCSetCommonFormation& saved) {
    // Type 0 means that no mode has been loaded, as after Reset, so answers are ignored until
    // then.
    const bool isOwn =
        saved.commonFormation && formationType != 0 && saved.commonFormation->formationType == formationType;
    if (isOwn) RefreshFormation(*saved.commonFormation);
  });
}

void ModeFormationData::HearOf(int type) {
  On([this, type](const msg::SCGetCommonFormation& told) {
    // Compares with the given type, as formationType is only set once a record has come.
    const auto own = Find(told.commonFormations, &msg::CommonFormationData::formationType, type);
    if (own) InitCurrentFormation(own);
  });
}

void ModeFormationData::Reset() {
  CurrentDefineFormation = kept = nullptr;
  formationType = CurOnFightArray = 0;
  shipGuid = 0;
}

void ModeFormationData::InitCurrentFormation(const msg::Ref<msg::CommonFormationData>& data) {
  // Clearing first makes RefreshFormation build a new object instead of refilling the old one.
  // With no data the holder stays empty, but keeps its type and shipGuid.
  CurrentDefineFormation = kept = nullptr;
  if (!data) return;
  formationType = data->formationType;
  shipGuid = data->shipGuid;
  RefreshFormation(*data);
}

Routine ModeFormationData::Fetch(int type, bool beginsWithOwn) {
  InitCurrentFormation(nullptr);
  const auto answer = co_await Ask(msg::CSGetCommonFormation{.formationType = {type}});
  if (!answer) co_return;
  auto record = First(answer->commonFormations);
  if (!record && !beginsWithOwn) {
    // Without a record the mode starts on layout 1 with no heroes, or, if beginsWithOwn is set,
    // with the player's current formation, which is saved first.
    record = msg::CommonFormationData{.formationType = type, .playerFormation = msg::PlayerFormation{.formationId = 1}};
  } else if (const auto own = Role().GetCurFormationData(); !record && own) {
    // Save reads both members for its message, so they must be set before it is called.
    formationType = type;
    shipGuid = 0;
    const auto saved = co_await Save(*own);
    if (saved && saved->commonFormation && saved->commonFormation->formationType == type)
      record = saved->commonFormation;
  }
  InitCurrentFormation(record);
}

// What was just saved is what the player sees, so it stays that very formation. The layout may be one that the client
// does not know, or still holds for locked.
void ModeFormationData::RefreshFormation(const msg::CommonFormationData& data) {
  if (!data.playerFormation) return;
  const int arrayId = data.playerFormation->formationId;
  if (!Role().GetArrayDataById(arrayId)) return Log::Error("formationMap no id:{}", arrayId);
  const bool isShown = CurrentDefineFormation && CurrentDefineFormation->curArrayId == arrayId;
  // The same layout refills the same object, so a page that holds it sees the saved state. Another
  // layout gets a new one.
  kept = isShown ? CurrentDefineFormation : std::make_shared<FormationData>(1, arrayId);
  Seat(*kept, *data.playerFormation);
  CurrentDefineFormation = kept;
  CurOnFightArray = arrayId;
}

std::shared_ptr<FormationData> ModeFormationData::SwitchToFormation(int arrayId) {
  CurrentDefineFormation = kept;
  // With layout 3 in use, choosing 5 gives a clone on 5 and leaves `kept` on 3. Choosing 3 again
  // returns `kept`, and changes made on the clone are gone. An unknown layout also gives `kept`.
  if (!kept || arrayId == CurOnFightArray || !Role().GetArrayDataById(arrayId)) return kept;
  CurrentDefineFormation = kept->Clone();
  CurrentDefineFormation->OnArrayIdChange(arrayId);
  return CurrentDefineFormation;
}

msg::PlayerFormation ModeFormationData::GetPlayerFormation() const {
  return CurrentDefineFormation ? ToWire(*CurrentDefineFormation, {.assists = assists}) : msg::PlayerFormation{};
}

Reply<msg::SCSetCommonFormation> ModeFormationData::Save(const FormationData& formation) const {
  // The heroes come from the given formation, but type and shipGuid from the holder, so a clone
  // can be saved just as well as `kept`.
  return Ask(
      msg::CSSetCommonFormation{msg::CommonFormationData{.formationType = formationType,
                                                         .playerFormation = ToWire(formation, {.assists = assists}),
                                                         .shipGuid = shipGuid}});
}
