#include "features/festivals/anniversary/AnniversaryPage.h"

#include "engine/nodes/ShownMeanwhile.h"
#include "features/festivals/Events.h"
#include "framework/events/EventManager.h"
#include "tables/TableTextBlo.h"
#include "ui/pages/PageManager.h"
#include "ui/tweens/UGUITweens.h"

using namespace CommonEvent;
using State = msg::YeatStageState;
using Kind = msg::YearStageType;

static PageClass<AnniversaryPage> anniversaryPageEntry{"AnniversaryPage"};
static Class<AnniversaryPageStageInfoPart> anniversaryPageStageInfoPartEntry{"AnniversaryPageStageInfoPart"};

// --- its parts

void AnniversaryPageStageItem::OnInit(const AnniversaryModel::stageModel& stage) {
  const auto& info = stage.info;
  const bool canRepeat = stage.IsFinished() && info.repeat;
  number = info.stage;
  m_icon = info.type == Kind::BOSS ? "stage_kraken" : info.type == Kind::BUFF ? "stage_sparkle" : "stage_swords";
  m_button->SetInteractable(canRepeat || info.state == State::ACTIVE);
  miaobian.SetActive(canRepeat);
  lock.SetActive(info.state == State::NOACTIVE);
  m_slider.SetActive(info.type == Kind::BOSS && !stage.IsFinished() && !info.hp.empty());
  if (!info.hp.empty()) {  // "50%"
    const auto figures = std::string_view(info.hp).substr(0, info.hp.size() - 1);
    m_slider = text::ParseOr(figures, 0.f) / 100;
    slider_text = std::string(info.hp);
  }
  const bool isReady = stage.IsFinished() && !info.openBox;
  box.SetActive(!info.boxRewards.empty());
  box->SetInteractable(isReady);
  closed.SetActive(!info.openBox);
  opened.SetActive(info.openBox);
  fx_obj.SetActive(isReady);
}

void AnniversaryPageStageInfoPart::Show(const msg::StageInfo& stage) {
  name = T(stage.type == Kind::BOSS   ? "YearStage_Boss"
           : stage.type == Kind::BUFF ? "YearStage_Buff"
                                      : "YearStage_Normal",
           int{stage.stage});
  rewards = stage.rewards;
  act_Text = fmt::format("-{}", int{stage.act});
  const bool isFinished = stage.state == State::FINISH;
  const bool canRepeat = stage.remainAttackTimes >= 1;
  fight_button.SetActive(!isFinished);
  saodang_button.SetActive(isFinished && canRepeat);
  chongzhi_button.SetActive(isFinished && !canRepeat && !stage.resetCost.empty());
  repeats.SetActive(isFinished);
  const bool hasBadge = stage.repeat && stage.type != Kind::BUFF && stage.state != State::NOACTIVE;
  const int badge = isFinished ? 1 : stage.type == Kind::BOSS ? 2 : 0;
  for (int i = 0; i < jB_imgs.Count(); ++i) jB_imgs[i].SetActive(hasBadge && i == badge);
  huishuacishu_Text = stage.remainAttackTimes;
}

void AnniversaryRightBuffItem::OnInit(const msg::YearBuff& buff) {
  icon_img = buff.icon;
  name_text = std::string(buff.content);
}

// --- the page

void AnniversaryPage::Sample() { AnniversaryData().openChapterId = 1; }

void AnniversaryPage::registerHandler() {
  On(YEAR_ACTIVITY_CHAPTER_UI_REFRESH, &AnniversaryPage::OnRefresh);
  On(YEAR_ACTIVITY_CHAPTER_INFOPART_UI_OPEN, &AnniversaryPage::OpenInfoPart);
  On(YEAR_ACTIVITY_CHAPTER_UI_SHIPPING_MOVE, &AnniversaryPage::ShippingMove);
  On(YEAR_ACTIVITY_CHAPTER_UI_PLAY_SKIP_FX, [this] { Run(PlayEffect(*saodangSuccess_fx, 3)); });
}

void AnniversaryPage::DoOpen() {
  MvcPage::DoOpen();
  stage_info_part->OnInit(m_ctrl);
  for (Node* passing : {&stage_info_part->node, clickMask.Get(), tongguan_fx_obj.Get(), judian_fx_obj.Get(),
                        saodangSuccess_fx.Get(), arrow_obj.Get(), ship.Get()})
    passing->SetActive(false);
  YearActivityNetManager::CSYearGetChapterInfo(m_model.currentId);
}

// The stages lie along a winding course, from left to right. Place 0 is where the ship sets out.
Vec2 AnniversaryPage::PlaceOf(int stage) const {
  constexpr float width = 960, height = 110;
  const float part = static_cast<float>(stage) / static_cast<float>(std::max<size_t>(m_model.stage_models.size(), 1));
  return {(part - 0.5f) * width, height * std::sin(static_cast<float>(stage) * 1.9f) - 70};
}

// Beside the stage, whose chest lies below it.
void AnniversaryPage::PlaceShip(int stage) {
  ship.SetActive(true);
  ship->rect->SetAnchored(PlaceOf(stage) + Vec2(-68, 0));
}

void AnniversaryPage::OnRefresh() {
  YearActivityNetManager::CSYearGetMainInfo();  // for the way back to the chapters
  stage_Items.Show(m_model.stage_models,
                   [this](AnniversaryPageStageItem& item, const AnniversaryModel::stageModel& stage, int index) {
                     item.OnInit(stage);
                     item.clicked = [this, index] { m_ctrl.stageButtonClick(index); };
                     item.boxClicked = [this, index] { m_ctrl.BoxGetButtonClick(index); };
                     item.node.rect->SetAnchored(PlaceOf(index + 1));
                   });
  right_buffs.Show(m_model.buffList, [](AnniversaryRightBuffItem& item, const auto& buff) { item.OnInit(*buff); });
  tili_Text = m_model.Stamina();
  arrow_obj.SetActive(m_model.RefreshNextStage() > 0);
  arrow_obj->rect->SetAnchored(PlaceOf(m_model.RefreshNextStage()) + Vec2(0, 84));
  PlaceShip(m_model.ship_Position());
  PlayFxLogic();
}

void AnniversaryPage::OpenInfoPart() {
  stage_info_part.SetActive(m_model.isInfoPartOpen);
  if (!m_model.isInfoPartOpen) return;
  const auto& stage = m_model.currentOpentModel;
  const Vec2 place = PlaceOf(stage.stage);
  stage_info_part->Show(stage);
  stage_info_part->node.rect->SetAnchored({place.x < 250 ? place.x + 240 : place.x - 240, 0});
}

void AnniversaryPage::ShippingMove() { Run(Sail(m_model.ship_Position(), m_model.currentOpentModel.stage)); }

// In a bow, as ships do.
Routine AnniversaryPage::Sail(int from, int to) {
  constexpr float seconds = 1.5f;
  PlaceShip(from);
  const Vec3 begin = ship->LocalPosition();
  const Vec2 way = PlaceOf(to) - PlaceOf(from);
  const Vec3 bow(way.x / 3, way.y / 3 - 40, 0);
  m_path->SetKeys({{begin, {}, bow}, {begin + Vec3(way.x, way.y, 0), Vec3(-way.x / 3, -way.y / 3 - 40, 0), {}}});
  UGUITweenBezier::Begin(*ship, seconds, *m_path);
  const ShownMeanwhile cover(*clickMask);
  co_await Seconds(seconds);
}

// Something was cleared since the player last saw the map.
void AnniversaryPage::PlayFxLogic() {
  const auto cleared = std::ranges::find_if(m_model.stage_models, &AnniversaryModel::stageModel::WasJustCleared);
  if (cleared == m_model.stage_models.end()) return;
  cleared->preState = cleared->info.state;
  Run(Celebrate(cleared->info));
}

Routine AnniversaryPage::Celebrate(msg::StageInfo stage) {
  co_await PlayEffect(stage.type == Kind::BOSS ? *tongguan_fx_obj : *judian_fx_obj, 2.5f);
  if (stage.type != Kind::BUFF) co_return;  // a fight has told what it brought
  AnniversaryData().openStageModel = stage;
  OpenPage("AnniversaryHintPage");
}

Routine AnniversaryPage::PlayEffect(Node& effect, float seconds) {
  const ShownMeanwhile shown(effect), cover(*clickMask);
  co_await Seconds(seconds);
}
