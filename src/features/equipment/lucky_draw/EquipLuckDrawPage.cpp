/*
 * Runs the ticket draw in a 3D workshop, where grades and sacks are tapped as objects of the
 * scene. DoOpen enters the workshop, and only when that is ready does the page appear and ask for
 * the configurations. Their answer selects a grade, which sets prices, ticket count and textures
 * through RefreshCurTabPanel3D. Draw sends the request or offers to buy missing tickets, and the
 * reply plays a timed sequence under the masks. The chosen configuration is shared by nearly all
 * of this and stays null until a grade is selected.
 */
#include "features/equipment/lucky_draw/EquipLuckDrawPage.h"

#include "assets/AssetManager.h"
#include "common/BuyMissing.h"
#include "common/Sounds.h"
#include "data/items/BagData.h"
#include "data/player/PlayerData.h"
#include "engine/cameras/Camera.h"
#include "engine/space/Cast.h"
#include "features/equipment/lucky_draw/EquipmentPreviewPage.h"
#include "features/equipment/lucky_draw/EquipmentWorkshopBlo.h"
#include "features/equipment/lucky_draw/MotionSystem.h"
#include "features/equipment/lucky_draw/WorkshopMarks.h"
#include "features/rewards/GetPageParam.h"
#include "features/shops/NpcShopPageParam.h"
#include "framework/effects/CommonEffectManager.h"
#include "queries/TableEquipmentBlo.h"
#include "queries/TableHeroSceneActionBlo.h"
#include "tables/TableConfig.h"
#include "ui/screen/UIAutoSizeManager.h"
#include "ui/shared_pages/ExplainPage.h"

static PageClass<EquipLuckDrawPage> equipLuckDrawPageEntry{"EquipLuckDrawPage"};

constexpr int keeper = 113016;

// Called for loading in DoOpen and again for unloading in DoClose, so both have to get the same
// paths or assets would stay loaded.
static std::vector<std::string> WorkshopMaterials() {
  std::vector<std::string> paths;
  for (const auto* row : EquipmentWorkshopBlo::GetEquipLuckUIAsset()) {
    for (const auto path : {row->smallBagMaterial, row->bigBagMaterial, row->bagSignMaterial, row->gradeTextureName})
      paths.emplace_back(path);
  }
  return paths;
}

void EquipLuckDrawPage::DoOpen() {
  QXPage::DoOpen();
  // Hidden until OnWorkshopReady, since the page has no scene behind it before that.
  root->SetActive(false);
  isFirstLoadEffect = true;
  curGrade = -1;
  curConfig = nullptr;
  On(&EquipLuckDrawPage::OnSCExtractEquipGetInfo);
  On(&EquipLuckDrawPage::OnSCExtractEquip3D);
  // Bought tickets change the count shown. Before the first configuration arrives there is no
  // ticket to count, hence the test.
  On([this](const msg::SCBuyItem&) {
    if (curConfig) RefresTopVolume();
  });
  motionSystem->onTap = {this, &EquipLuckDrawPage::OnClickSceneObj};
  workshop.Enter(*this, {this, &EquipLuckDrawPage::OnWorkshopReady});
  for (const auto& path : WorkshopMaterials()) AssetManager::Instance().LoadAsset(path);
}

// A wide screen sees the workshop as the scene has it; others step back.
static void SetCameraZToScreenSize() {
  using enum UIAutoSizeRatioType;
  Node* camera = MotionSystem::FindInScene("LuckyCardCamera");
  const auto* sizes = UIAutoSizeManager::Instance();
  if (!camera || !sizes) return;
  const auto ratio = sizes->GetRatioType();
  // The narrower the screen, the further back the camera: -11 for 4:3, -10.8 for 3:2, -10.6 for
  // 16:10. Zero stands for all other ratios and leaves the camera where the scene put it.
  const float z = ratio == Ratio_4_3 ? -11 : ratio == Ratio_3_2 ? -10.8f : ratio == Ratio_16_10 ? -10.6f : 0;
  if (z != 0) camera->SetLocalPosition({-1.87f, 1.9f, z});
}

void EquipLuckDrawPage::OnWorkshopReady() {
  root->SetActive(true);
  SetCameraZToScreenSize();
  if (Node* workbench = MotionSystem::FindInScene("Models/zbgf_zhuozi_01/zbgf_zhuozi_02"))
    CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::Equip_Light_Fire, workbench);
  // Old configurations are dropped before new ones are asked for, so a grade that is no longer
  // offered can't be selected.
  msgData.clear();
  motionSystem->InitMotionSystem(keeper);
  Ask(msg::CSExtractEquipGetInfo{});
}

void EquipLuckDrawPage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  StopAll();
  // A routine that is stopped halfway never reaches its own ShowMasks(false), so the masks are
  // taken off here.
  ShowMasks(false);
  // Comes before workshop.Leave, while the scene is still there.
  motionSystem->LeaveScene();
  CommonEffectManager::Instance().Clear();
  workshop.Leave();
  for (const auto& path : WorkshopMaterials()) AssetManager::Instance().UnloadAsset(path);
}

void EquipLuckDrawPage::OnSCExtractEquipGetInfo(const msg::SCExtractEquipGetInfo& info) {
  auto configs = info.configs;
  std::ranges::stable_sort(configs, {}, [](const auto& config) { return config->grade; });
  motionSystem->SetModelTabs(configs);
  for (const auto& config : configs) msgData.insert_or_assign(config->grade, config);
  if (msgData.empty()) return;
  const int wanted = Params().GetOr(EquipLuckParam{}).grade;
  // The map is ordered by grade, so its last entry is the highest. With grades 1, 2 and 3, a
  // wanted 0 selects 3, and a wanted 2 stays 2.
  SelectGrade(msgData.contains(wanted) ? wanted : msgData.rbegin()->first);
}

void EquipLuckDrawPage::SelectGrade(int grade) {
  // Marks the tab in the scene first, then updates the panel; both the first answer and a tapped
  // tab come through here.
  motionSystem->SelectModelTab(grade);
  RefreshCurTabPanel3D(grade);
}

void EquipLuckDrawPage::RefreshCurTabPanel3D(int grade) {
  SetParams(EquipLuckParam{grade});  // for when the page comes back
  curGrade = grade;
  // The grade has to be one that the server sent, since the configuration is dereferenced right
  // below.
  curConfig = msgData[grade];
  volumeComonent->Params = fmt::format("queryGoodIndex={}", curConfig->itemGoodIndex);
  RefresTopVolume();
  onePrice = curConfig->costItem->num * oneNum;
  tenPrice = curConfig->costItem->num * tenNum;
  const auto* row = EquipmentWorkshopBlo::GetEquipmentWorkshopById(grade);
  topVolumeImage = row ? std::string(row->costTextureName) : T("equipVolume_Item_{0}", curConfig->costItem->id);
  // The first selection after opening ends here, without sound, effect or masks. The exchange
  // clears the flag, so later selections go on.
  if (std::exchange(isFirstLoadEffect, false)) return;
  for (Node* sack : {motionSystem->SmallSack(), motionSystem->BigSack()}) {
    if (sack) CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::Equip_Sack_Switch, sack);
  }
  CommonMethod::PlayUIAudio("equipWS_change");
  ShowMasks(true);
  Run(PlaySwitchEffect3D());
}

Routine EquipLuckDrawPage::PlaySwitchEffect3D() {
  motionSystem->ChangeBagTexture(curGrade);
  motionSystem->TransparentValue(0, 1, 1);
  co_await Seconds(1);
  // Takes off the masks that RefreshCurTabPanel3D put on, so no grade or draw is picked while the
  // sacks change.
  ShowMasks(false);
}

void EquipLuckDrawPage::ShowMasks(bool isShown) {
  buttonMask->SetActive(isShown);
  toggleMask->SetActive(isShown);
}

// Needs curConfig, which names the ticket; callers test it or have just set it.
int64_t EquipLuckDrawPage::TicketCount() const {
  return Bag().GetItemNumInBagByItemId(msg::BagType::CUSTOM_ITEM_BAG, curConfig->costItem->id, msg::ItemBaseType::ITEM);
}

void EquipLuckDrawPage::RefresTopVolume() { topVolumeNum = std::to_string(TicketCount()); }

void EquipLuckDrawPage::Draw(bool isOne) {
  if (!curConfig) return;
  const int times = isOne ? oneNum : tenNum;
  // At one ticket per piece, ten draws with 7 tickets lack 3. Zero or less means that there are
  // enough.
  const int64_t missing = int64_t{curConfig->costItem->num} * times - TicketCount();
  // Grade and times are captured by value, so the request keeps what was chosen when the button
  // was pressed, even if it is sent later from BuyMissing.
  const auto draw = [grade = curGrade, times] { Ask(msg::CSExtractEquip{.grade = grade, .times = times}); };
  if (missing <= 0) return draw();
  const std::string question =
      T(fmt::format("EquipLuckDrawVolone_{}", curGrade), curConfig->itemPrice->num * missing, missing);
  const int price = isOne ? TableConfig::EquipDrawOneJuanDiamand : TableConfig::EquipDrawTenJuanDiamand;
  Run(BuyMissing(question, price, curConfig->itemGoodIndex, static_cast<int>(missing), draw));
}

void EquipLuckDrawPage::OnSCExtractEquip3D(const msg::SCExtractEquip& result) {
  if (curConfig) RefresTopVolume();
  // Stays on through the whole of PlayEffect3D, about 3.5 seconds of waits, and is taken off at
  // its end.
  ShowMasks(true);
  if (const auto* action = TableHeroSceneActionBlo::GetActionById(TableConfig::equipLuckActionId))
    motionSystem->uiModelKit->PlayAction(*action, true);
  const bool isOne = result.times == oneNum;
  motionSystem->uiModelKit->PlayAnimation(isOne ? "stand02" : "stand01");
  CommonMethod::PlayUIAudio(isOne ? "equipWS_smallOpen" : "equipWS_bigOpen");
  Run(PlayEffect3D(result));
}

// Takes a Ref by value because the routine still reads the result after its waits, when a plain
// reference to the handler's argument might no longer be valid.
Routine EquipLuckDrawPage::PlayEffect3D(msg::Ref<msg::SCExtractEquip> result) {
  motionSystem->ChangeBoardVisible(false, result->times);
  co_await Seconds(1.5f);
  OpenPage("ActivityGetPage",
           GetPageParam{.type = GetPageType::ItemRewardList, .itemRewardList = result->rewards, .combineItems = false});
  co_await Seconds(0.5f);
  motionSystem->ChangeBoardVisible(true, 0);
  co_await Seconds(1.5f);
  // The texture follows from the number drawn and the grade: one piece of grade 3 gives
  // small_bag_3, ten give large_bag_3.
  const bool isOne = result->times == oneNum;
  (isOne ? smallBag : bigBag) = fmt::format("{}_bag_{}", isOne ? "small" : "large", result->grade);
  ShowMasks(false);
}

void EquipLuckDrawPage::OnClickSceneObj(Vec2 point) {
  const Node* eye = MotionSystem::FindInScene("LuckyCardCamera");
  const auto* camera = eye ? eye->Get<Camera>() : nullptr;
  if (!camera) return;
  for (const auto& hit : CastAll(camera->ScreenToRay(point), 100)) {
    // A tab ends the search, so nothing behind it reacts to the same tap.
    if (const auto* tab = hit.node ? hit.node->Get<EquipSceneTab>() : nullptr) return SelectGrade(tab->GetGrade());
    // A sack size of 0 draws one piece, any other draws ten.
    if (const auto* sack = hit.node ? hit.node->Get<EquipSceneSack>() : nullptr) Draw(!sack->GetSackSize());
  }
}

void EquipLuckDrawPage::OpenShop() {
  constexpr int titaniumSteelShop = 25;
  OpenPage("NPCShopPage", NpcShopPageParam{.shopTypes = {titaniumSteelShop}, .pageNames = {T("EquipLuckDrawTabName")}});
}

void EquipLuckDrawPage::OpenDecomposePage() { OpenPage("ResolvePage", false); }

void EquipLuckDrawPage::OpenPreView() {
  EquipPreviewParam param;
  const auto config = msgData.find(curGrade);
  if (config != msgData.end()) {
    for (const int id : config->second->previews) {
      // Ids without a row in the equipment table are left out of the preview.
      if (const auto* row = TableEquipmentBlo::GetTableEquip(id))
        param.previewItems.push_back(msg::Item{.itemId = row->equipId, .itemType = row->equipType, .itemNumber = -1});
    }
  }
  OpenPage("EquipmentPreviewPage", param);
}

void EquipLuckDrawPage::OpenExplain() { OpenPage("ExplainPage", ExplainPageParam{.type = ExplainType::equipLuckDraw}); }
