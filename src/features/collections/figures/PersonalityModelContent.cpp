/*
 * Keeps a list of figures in step with the server and shows the chosen one in the right panel.
 * Opening asks for the list; the reply fills the cells and chooses one, and later replies
 * overwrite just the cells they name. The cells hold the data, and RefreshRightPanel reads it from
 * the one whose id is curTableId. A cell must therefore be refreshed before the right panel is.
 */
#include "features/collections/figures/PersonalityModelContent.h"

#include "common/PageShortcuts.h"
#include "framework/effects/CommonEffectManager.h"
#include "network/Talk.h"
#include "scene/SceneManager.h"
#include "ui/pictures/ShowPicture.h"
#include "ui/shared_pages/ExplainType.h"

using Type = PersonalityModelLeftItemType;

static Class<PersonalityModelLeftItem> personalityModelLeftItemEntry{"PersonalityModelLeftItem"};
static Class<PersonalityModelContent> personalityModelContentEntry{"PersonalityModelContent"};

// With no current scene, a figure that lists its scenes fails the test, while one with an empty
// list still passes.
static bool IsForThisScene(const PersonalityModelLeftItemData& data) {
  const auto scene = SceneManager::Instance().currentScene;
  return data.mapIds.empty() || (scene && std::ranges::count(data.mapIds, scene->SceneID) > 0);
}

void PersonalityModelLeftItem::RefreshUI(const PersonalityModelLeftItemData& data, Callback<void(int id)> clicked) {
  itemData = data;
  callBack = std::move(clicked);
  ShowFace(*heroIcon, data.heroicon);
  heroName = data.name;
  useText->SetActive(data.type == Type::InUse);
  lockObj->SetActive(data.type == Type::Lock);
  canUseObj->SetActive(data.type != Type::Lock && IsForThisScene(data));
}

void PersonalityModelContent::RegisterEvent() {
  // No message is named here: each handler's parameter type tells which one it is for.
  On(&PersonalityModelContent::OnSCPersonalityInfo);
  On(&PersonalityModelContent::OnSCUnlockPersonality);
  On(&PersonalityModelContent::OnSCUsePersonality);
}

void PersonalityModelContent::OnOpen() { Tell(msg::CSPersonalityInfo{}); }

void PersonalityModelContent::OnSCPersonalityInfo(const msg::SCPersonalityInfo& info) {
  itemobj.Show(info.personalityDatas, [this](PersonalityModelLeftItem& item, const auto& data) {
    item.RefreshUI(PersonalityModelLeftItemData(*data), {this, &PersonalityModelContent::CallBack});
  });
  // Begins with the first figure, or 0 for an empty list, and the loop replaces it with the one in
  // use. For ids 11, 12 and 13 with 12 in use the result is 12; with none in use it is 11.
  int wanted = info.personalityDatas.empty() ? 0 : +info.personalityDatas[0]->id;
  for (const auto& data : info.personalityDatas) {
    if (data->state == msg::PersonalityState::EQUIP) wanted = data->id;
  }
  CallBack(wanted);
}

void PersonalityModelContent::OnSCUnlockPersonality(const msg::SCUnlockPersonality& reply) {
  // A reply may carry no figure; the list, the panel and the effect are then left alone.
  if (!reply.personalityData) return;
  RefreshItem(*reply.personalityData);
  // The choice doesn't move to the unlocked figure: if the player has gone on to another, that one
  // is drawn again.
  RefreshRightPanel();
  CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::UI_gexing_jiesuo, effectObj);
}

void PersonalityModelContent::OnSCUsePersonality(const msg::SCUsePersonality& reply) {
  // The reply can name several figures, so all their cells are updated before the panel is drawn
  // once.
  for (const auto& data : reply.personalityDatas) RefreshItem(*data);
  RefreshRightPanel();
}

void PersonalityModelContent::RefreshItem(const msg::PersonalityInfo& info) {
  for (const auto& item : itemobj.Shown()) {
    if (item->GetItemData().tableId != info.id) continue;
    // RefreshUI replaces the callback along with the data, so it has to be handed over again or a
    // press would no longer reach CallBack.
    item->RefreshUI(PersonalityModelLeftItemData(info), {this, &PersonalityModelContent::CallBack});
  }
}

void PersonalityModelContent::CallBack(int id) {
  curTableId = id;
  // Each cell is told the id, so the former choice loses its mark as the new one gains it.
  for (const auto& item : itemobj.Shown()) item->SetSelectObjState(id);
  RefreshRightPanel();
}

void PersonalityModelContent::RefreshRightPanel() {
  const auto isWanted = [this](const auto& item) { return item->GetItemData().tableId == curTableId; };
  // Held in a local so that the search result and end() belong to the same range. If no cell has
  // the id, as with 0 after an empty list, the panel isn't touched.
  const auto shown = itemobj.Shown();
  const auto found = std::ranges::find_if(shown, isWanted);
  if (found != shown.end()) rightPanel->RefreshUI((*found)->GetItemData());
}

void PersonalityModelContent::OnExplainBtn() { CommonMethod::OpenExplainPage(ExplainType::PersonalityModel); }
