/*
 * Turns a request such as "Npc:100101" into the body of a cutscene actor. Find splits the text at
 * its first colon, looks the kind up in a table and hands the rest to that kind's function. The
 * player, NPC and partner functions end in BodyOf, which fills either the resource paths or the
 * node of somebody in the scene, not both.
 */
#include "story/cutscene/PlotClipModel.h"

#include "base/Parse.h"
#include "data/common/Arguments.h"
#include "features/bounty/BountyHuntManager.h"
#include "queries/TableSceneBlo.h"
#include "render/models/ModelRenderKit.h"
#include "scene/objects/GameNpcManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/views/ModelLook.h"

namespace {
using Found = std::optional<PlotClipModel>;

Found BodyOf(int modelId, const std::string& animations, const CharacterObj* lender, bool isLent) {
  if (isLent) {
    // A lent body needs its owner in the scene with a render kit; the model id is not tried in its
    // place.
    auto* kit = lender ? lender->GetModelRenderKit() : nullptr;
    return kit ? Found({.sceneObj = kit->node}) : std::nullopt;
  }
  const ModelLook look = ModelLook::OfSailor(modelId, animations);
  return look.modelPath.empty() ? std::nullopt : Found({look.modelPath, look.controllerPath});
}

Found FindByPaths(std::string_view written, bool) {
  SceneEventArgs paths;
  CommonMethod::ParseSceneEventArgs(written, paths);
  const auto model = CommonMethod::TryGetSceneEventArg<std::string>(paths, "modelAssetPath");
  const auto controller = CommonMethod::TryGetSceneEventArg<std::string>(paths, "ctrlAssetPath");
  // Both keys must be written, but only the model path has to be more than empty text.
  return model && !model->empty() && controller ? Found({*model, *controller}) : std::nullopt;
}

Found FindPlayer(std::string_view, bool isLent) {
  const Player* player = GamePlayerManager::Instance().PlayerObj;
  return player ? BodyOf(player->ModelId, "_town", player, isLent) : std::nullopt;
}

Found FindNpc(std::string_view written, bool isLent) {
  const auto id = text::Parse<int>(written);
  // The table row is needed even when the body is lent, so an id without a row finds nobody.
  const auto* row = id ? TableSceneBlo::GetTableSceneNpc(*id) : nullptr;
  if (!row) return std::nullopt;
  return BodyOf(row->modelId, fmt::format("_npc{}", *id), GameNpcManager::Instance().FindNpcByNpcId(*id), isLent);
}

template <int64_t Player::* Partner, int BountyHuntManager::* KnownModel>
Found FindPartner(std::string_view, bool isLent) {
  const Player* player = GamePlayerManager::Instance().PlayerObj;
  const Player* partner = player ? GamePlayerManager::Instance().FindObject(player->*Partner) : nullptr;
  // A partner who is not in the scene still has a model id in BountyHuntManager. It serves for
  // resources only, since BodyOf lends nothing without the partner.
  const int modelId = partner ? partner->ModelId : BountyHuntManager::Instance().*KnownModel;
  return BodyOf(modelId, "_town", partner, isLent);
}

constexpr std::pair<PlotClipModelEntityType, Found (*)(std::string_view, bool)> providers[] = {
    {PlotClipModelEntityType::Model, &FindByPaths},
    {PlotClipModelEntityType::Player, &FindPlayer},
    {PlotClipModelEntityType::Npc, &FindNpc},
    {PlotClipModelEntityType::Convoyer, &FindPartner<&Player::ConvoyGuid, &BountyHuntManager::ConvoyerModelId>},
    {PlotClipModelEntityType::BeConvoyer, &FindPartner<&Player::BeConvoyGuid, &BountyHuntManager::BeConvoyerModelId>},
};
}

std::optional<PlotClipModel> PlotClipModel::Find(std::string_view request, bool useSceneObj) {
  const auto kind = request.substr(0, request.find(':'));
  // Without a colon the kind is the whole text, and min keeps the start within it: "Player" gives
  // min(7, 6) = 6 and empty data, where substr(7) would throw.
  const auto data = request.substr(std::min(kind.size() + 1, request.size()));
  for (const auto& [type, find] : providers) {
    if (text::SameIgnoringCase(text::NameOf(type), kind)) return find(data, useSceneObj);
  }
  return std::nullopt;
}
