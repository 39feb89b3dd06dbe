/*
 * Builds and refreshes the stack of labels over an object's head. Load makes the anchor and the
 * container, and SetShown registers that container with HudManager and runs Refresh, which picks a
 * Show method by the owner's type. These methods share the template Show, which makes, adds or
 * removes one child. Refresh skips a hidden anchor, so what changed meanwhile appears at the next
 * SetShown(true).
 */
#include "scene/views/ViewHudItem.h"

#include "queries/TableNameFrameBlo.h"
#include "queries/TableSceneBlo.h"
#include "queries/TableTitleBlo.h"
#include "scene/hud/HudChatBubble.h"
#include "scene/hud/HudManager.h"
#include "scene/hud/HudName.h"
#include "scene/hud/HudResourceTag.h"
#include "scene/hud/HudTags.h"
#include "scene/objects/Monster.h"
#include "scene/objects/Npc.h"
#include "scene/objects/Player.h"
#include "scene/objects/Resource.h"
#include "scene/views/ModeHeads.h"
#include "tables/CellFaults.h"
#include "tables/Positions.h"
#include "tables/TableRedName.h"
#include "ui/widgets/Spawn.h"

namespace {
namespace name_colors {
constexpr std::string_view own = "B9F59A", player = "FFFFFF", npc = "FFD866", monster = "FFA898", thing = "BFE9FF";
constexpr std::string_view outline = "0B2239C0";
}
constexpr float titleHeightWithoutFrame = 0.4f;

std::string_view OrElse(std::string_view text, std::string_view otherwise) { return text.empty() ? otherwise : text; }

// The red name's color comes first, then that of the name frame, then the one for the own or
// another player. An id without a row, or a row with an empty color, falls through to the next:
// the host player with neither gets B9F59A.
std::string_view ColorOfPlayer(const GameObj& player, int redNameId, std::string_view ofItsFrame = {}) {
  const auto* wanted = redNameId != 0 ? Find(tableRedNameDao, &TableRedName::id, redNameId) : nullptr;
  const std::string_view usual = OrElse(ofItsFrame, player.IsHostPlayer() ? name_colors::own : name_colors::player);
  return OrElse(wanted ? wanted->color : "", usual);
}
}

void ViewHudItem::Load(float headHeight) {
  // Load comes again with each new model, so the former anchor has to go or two stacks would stand
  // over one head.
  CancelLoad();
  anchor = MakeNode("HudAnchor", &owner.Root());
  anchor->SetLayer(layers::SceneActor);
  anchor->SetLocalPosition({0, headHeight, 0});
  container = Spawn<Hud>("restobundle/Hud/Hud", *anchor);
  SetShown(true);
}

void ViewHudItem::CancelLoad() {
  if (!anchor) return;
  // Must run while the container is still set: SetShown returns at once without one, and
  // HudManager would keep the old entry.
  SetShown(false);
  container = nullptr;
  // The container was spawned under the anchor and goes with it, so it needs no Destroy of its
  // own.
  Destroy(std::exchange(anchor, nullptr));
}

void ViewHudItem::SetShown(bool shown) {
  if (!container) return;
  // The anchor is switched on before Refresh below, which would otherwise return without showing
  // anything.
  anchor->SetActive(shown);
  if (!shown) return HudManager::Instance().RemoveHud(*container);
  HudManager::Instance().AddHud(*container, anchor);
  Refresh();
}

void ViewHudItem::SetRotation(const Vec3& euler) {
  if (container) container->node.SetLocalEuler(euler);
}

// Looks the child up by its type, so a child that is found is used again instead of spawning a
// second. An unwanted one is only taken out of the container, not destroyed. The container must
// exist; callers check this first. The result is null both when the child is not wanted and when
// it could not be made.
template <class T>
T* ViewHudItem::Show(bool wanted) {
  T* child = container->node.GetBelow<T>(true);
  if (!child && wanted) child = Spawn<T>("restobundle/Hud/" + TypeName<T>(), container->node);
  if (child) {
    if (wanted) {
      container->AddHudChild(*child);
    } else {
      container->RemoveHudChild(*child);
    }
  }
  return wanted ? child : nullptr;
}

void ViewHudItem::Refresh() {
  if (!container || !anchor->Active()) return;
  // Comes before the branches below, since each of them returns.
  RefreshModeHeads(owner, *anchor);
  if (const auto* player = dynamic_cast<Player*>(&owner)) return ShowPlayer(*player);
  if (const auto* monster = dynamic_cast<Monster*>(&owner)) return ShowMonster(*monster);
  if (const auto* resource = dynamic_cast<Resource*>(&owner)) return ShowResource(*resource);
  const auto* npc = dynamic_cast<Npc*>(&owner);
  const bool isNamed = npc || owner.ObjType == SceneObjectType::Trans || owner.ObjType == SceneObjectType::Island;
  if (isNamed) ShowName(npc ? name_colors::npc : name_colors::thing);
  // For an owner that is no Npc the condition is false and Show returns null, so npc is not read
  // inside.
  if (auto* mark = Show<HudTaskMark>(npc && npc->taskMark != TaskMark::None)) mark->SetMark(npc->taskMark);
}

void ViewHudItem::ShowName(std::string_view color) {
  // An empty name takes away a label shown earlier.
  if (auto* name = Show<HudName>(!owner.ObjName.empty())) name->SetMainText(owner.ObjName, color);
}

void ViewHudItem::ShowPlayer(const Player& player) {
  // Without the name label the leader mark and the title are left out too.
  auto* name = Show<HudName>();
  if (!name) return;
  const auto* frame = TableNameFrameBlo::GetData(player.nameFrameId);
  name->SetMainText(player.ObjName, ColorOfPlayer(player, player.redNameId, frame ? frame->TextColor : ""));
  name->SetOutLine(OrElse(frame ? frame->OutlineColor : "", name_colors::outline));
  name->SetNameFrameVisiable(frame);
  if (frame) {
    // A cell that yields no vector gives the default one instead.
    const Vec3 place = CommonMethod::TryGetVec3(frame->HUDNameFramePos).value_or(Vec3());
    name->SetNameFrame(frame->Resource, frame->EffectID, place);
  }
  name->SetRefineMasterEffect(player.equipMasterId);
  // The width is read after the text has been set, so that the mark fits the present name.
  if (auto* leader = Show<HudTeamLeader>(player.isTeamLeader)) leader->Show(name->Width());
  // A frame with a TitleOffsetY of 0.7 puts the title at 0.7; one with 0, or no frame, puts it at
  // 0.4.
  ShowTitle(player.titleId, frame && frame->TitleOffsetY > 0 ? frame->TitleOffsetY : titleHeightWithoutFrame);
}

void ViewHudItem::ShowTitle(int titleId, float height) {
  const auto* row = TableTitleBlo::GetTitleItem(titleId);
  // A null row counts as not wanted, so losing the title also removes it from the stack.
  auto* title = Show<HudTitle>(row);
  if (!title) return;
  title->SetTitle(row->icon, row->titleName);
  title->Height = height;
  // Show added the title before its height was known, so the children are sorted again now.
  container->ReSortingAllChild();
}

void ViewHudItem::ShowMonster(const Monster& monster) {
  // Either source may be absent, and one of them calling the monster friendly is enough for the
  // npc color.
  const bool isFriendly = (monster.M_AI_Data && monster.M_AI_Data->isNpc) ||
                          (monster.tableSceneMonster && monster.tableSceneMonster->friendly);
  ShowName(isFriendly ? name_colors::npc : name_colors::monster);
  Show<HudTaskMonsterTag>(monster.isTaskMonster);
  const bool isBoss = monster.M_AI_Data && monster.M_AI_Data->showBossEffect;
  if (auto* tag = Show<HudKTag>(isBoss)) tag->SetKTag(monster.ObjName);
}

void ViewHudItem::ShowResource(const Resource& resource) {
  ShowName(name_colors::thing);
  const auto* detail = TableSceneBlo::GetTableSceneResourceDetail(resource.resourceDetailId);
  // Finds of the sea are left out here because RefreshModeHeads gives them a panel of their own.
  // The detail row is known to exist inside the block, as Show returns null without it.
  if (auto* tag = Show<HudResourceTag>(detail && !resource.TaskCollection && !resource.IsOfTheSea())) {
    tag->SetResourceTag(ResourceIconType(detail->iconType), HowMany(detail->times), resource.GatheredRemainder,
                        resource.gatheringPlayerNum);
  }
}

void ViewHudItem::SetChatBubble(int64_t playerId, const std::string& text, float time, BubbleType type, Vec2 offset,
                                int medalChatId) {
  // A message that arrives while the object is hidden is dropped, not kept for later.
  auto* bubble = container && anchor->Active() ? Show<HudChatBubble>() : nullptr;
  if (!bubble) return;
  bubble->OnHide();  // unless it takes the message
  bubble->SwitchBubbleUI(type, medalChatId);
  bubble->OnReceiveMsg(playerId, text, time, offset);
}

void ViewHudItem::SetChatBubbleEnd() {
  // Searches directly instead of through Show, so that ending a bubble never makes one.
  if (auto* bubble = container ? container->node.GetBelow<HudChatBubble>(true) : nullptr) bubble->OnPlayEnd();
}
