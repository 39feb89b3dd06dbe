/*
 * Translates the states that the server tells into those of the client's own state machine.
 * `SetState` goes through a constant table and forces each state listed for the told type. Where
 * the row has a reader, the bytes of the message are decoded and copied by a `ReadState` overload
 * into the record that goes with the state.
 */
#include "data/common/ChatMarkup.h"
#include "protocol/Codec.h"
#include "protocol/scene.h"
#include "scene/objects/GameObjManager.h"
#include "scene/SceneObjectSync.h"

namespace {
using StateRecord = std::unique_ptr<StateDataBase>;

void ReadState(PickStateData& data, const msg::SceneObjectGatherData& told) {
  data.guid = told.guid;
  data.time = told.time;
  data.lifeSkilllevel = told.lifeSkilllevel;
  data.addExp = told.addExp;
}

void ReadState(TransferStateData& data, const msg::SceneObjectTransferData& told) {
  data.time = told.time;
  data.force = told.force;
  data.countDownType = told.countDownType;
}

void ReadState(ArrestStateData& data, const msg::SceneObjectArrestData& told) {
  data.time = told.time;
  data.beArrestedId = told.beArrestedId;
  data.beArrestedName = ChatMarkup::OfName(told.beArrestedName);
}

// Each side of a convoy or an escort keeps the guid of the other: the one being led stores who
// leads it, and the leader stores who is led. Only this message brings animations and an effect as
// well.
void ReadState(ConvoyStateData& data, const msg::SceneObjectBeConvoyData& told) {
  data.partnerGuid = told.convoyGuid;
  data.standAnim = told.standAnim;
  data.walkAnim = told.walkAnim;
  data.showEffect = told.showEffect;
}

void ReadState(ConvoyStateData& data, const msg::SceneObjectConvoyData& told) { data.partnerGuid = told.beConvoyGuid; }
void ReadState(ConvoyStateData& data, const msg::SceneObjectEscortData& told) { data.partnerGuid = told.beEscortGuid; }
void ReadState(ConvoyStateData& data, const msg::SceneObjectBeEscortData& told) { data.partnerGuid = told.escortGuid; }
// Opening a chest shares its record with gathering but fills in only the time; the other fields
// keep their defaults.
void ReadState(PickStateData& data, const msg::SceneObjectOpenChestData& told) { data.time = told.time; }
void ReadState(DeathStateData& data, const msg::SceneObjectDeathData& told) { data.time = told.time; }

// The state counts even where its data cannot be read.
template <class Data, class Wire>
StateRecord StateFrom(const std::string& bytes) {
  // Made before the bytes are read, so a failed read gives a record with default values and not a
  // null one.
  auto data = std::make_unique<Data>();
  if (const auto told = Codec::Read<Wire>(bytes)) ReadState(*data, *told);
  return data;
}

// Without a reader the state is forced with no data at all. A told type may have several rows, one
// for each client state that it sets.
struct ServerState {
  msg::SceneObjectState told;
  StateTypeDef type;
  StateRecord (*read)(const std::string&) = nullptr;
};
using ToldState = msg::SceneObjectState;
// Rows of the same type take effect from top to bottom. Standing resets both posture and action;
// death first ends the action and then sets the posture. All three kinds of battle lead to the
// same attack state.
constexpr ServerState serverStates[] = {
    {ToldState::STATE_STAND, PostureState_Idle},
    {ToldState::STATE_STAND, ActionState_Idle},
    {ToldState::STATE_GATHER, PostureState_Pick, StateFrom<PickStateData, msg::SceneObjectGatherData>},
    {ToldState::STATE_OPEN_CHEST, PostureState_Chest, StateFrom<PickStateData, msg::SceneObjectOpenChestData>},
    {ToldState::STATE_DEATH, ActionState_Idle},  // the battle that it fell in is over
    {ToldState::STATE_DEATH, PostureState_Death, StateFrom<DeathStateData, msg::SceneObjectDeathData>},
    {ToldState::STATE_BATTLE, ActionState_Attack},
    {ToldState::STATE_RESCUE_BATTLE, ActionState_Attack},
    {ToldState::STATE_VIEW_BATTLE, ActionState_Attack},
    {ToldState::STATE_TRANSFER, ActionState_Transfer, StateFrom<TransferStateData, msg::SceneObjectTransferData>},
    {ToldState::STATE_ARREST, ActionState_Arrest, StateFrom<ArrestStateData, msg::SceneObjectArrestData>},
    {ToldState::STATE_BE_ARRESTED, ActionState_BeArrested},
    {ToldState::STATE_ESCORT, ActionState_Escort, StateFrom<ConvoyStateData, msg::SceneObjectEscortData>},
    {ToldState::STATE_BE_ESCORT, ActionState_BeEscort, StateFrom<ConvoyStateData, msg::SceneObjectBeEscortData>},
    {ToldState::STATE_CONVOY, ActionState_Convoy, StateFrom<ConvoyStateData, msg::SceneObjectConvoyData>},
    {ToldState::STATE_BE_CONVOY, ActionState_BeConvoy, StateFrom<ConvoyStateData, msg::SceneObjectBeConvoyData>},
};
}

void SceneObjectSync::SetState(const msg::SceneObjectStateData& told) {
  if (GameObj* object = GameObjManager::FindObjectScanAll(told.guid)) SetState(*object, told);
}

void SceneObjectSync::SetState(GameObj& object, const msg::SceneObjectStateData& told) {
  for (const auto& [toldType, type, read] : serverStates) {
    // The loop goes on after a match because of types with two rows, and a type with no row
    // changes nothing. The record lives only until the end of this statement, so the pointer is
    // valid just during `ForceState`.
    if (toldType == told.stateType) object.States().ForceState(type, read ? read(told.stateData).get() : nullptr);
  }
}
