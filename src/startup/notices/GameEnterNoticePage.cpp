#include "startup/notices/GameEnterNoticePage.h"

#include "startup/Events.h"
#include "startup/notices/GameEnterNoticeManager.h"

static PageClass<GameEnterNoticePage> gameEnterNoticePageEntry{"GameEnterNoticePage", PopUp};

void GameEnterNoticePage::OnCreate() {
  for (const auto& button : gotoBtns) button->onClick.Add({this, &GameEnterNoticePage::OnClickGoto});
  for (const auto& button : closeBtns) button->onClick.Add({this, &GameEnterNoticePage::OnClickClose});
}

GameTenterNoticePageParam GameEnterNoticePage::Sample() {
  struct Advert : IAdsInforWrapper {
    bool NeedDownLoadImg() const override { return false; }
    std::string GetPicUri() const override { return "festival"; }
    std::string GetDispalyTxt() const override { return "The Harbour Festival begins tonight!"; }
    void CallBack() override {}
    void PreLoadData(Callback<void()> onFinish) override { onFinish(); }
    void UnloadData() override {}
  };
  GameEnterNoticeManager::Instance().CurOpenId = 0;
  return {{std::make_shared<Advert>()}};
}

void GameEnterNoticePage::DoOpen() {
  QXPage::DoOpen();
  showNoticeToggle->SetQuiet(!GameEnterNoticeManager::Instance().CheckOpenFullScreenAds());
  infos = Params().GetOr(GameTenterNoticePageParam()).infos;
  ProcessNextInfo();
}

IAdsInforWrapper* GameEnterNoticePage::Current() const {
  const auto index = static_cast<size_t>(GameEnterNoticeManager::Instance().CurOpenId);
  return index < infos.size() ? infos[index].get() : nullptr;
}

void GameEnterNoticePage::ProcessNextInfo() {
  const auto* info = Current();
  if (!info) return Close();
  img->SetImg(*info);
  txt = info->GetDispalyTxt();
}

void GameEnterNoticePage::OnClickGoto() {
  const AdsList keptWhileItRuns = infos;  // it may open a page that closes this one
  if (auto* info = Current()) info->CallBack();
}

void GameEnterNoticePage::OnClickClose() {
  ++GameEnterNoticeManager::Instance().CurOpenId;
  ProcessNextInfo();
}

void GameEnterNoticePage::OnShowSwitchChange(bool notShow) {
  GameEnterNoticeManager::Instance().SaveTodayEnterNoticeSwitch(notShow);
}

void GameEnterNoticePage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  for (const auto& info : std::exchange(infos, {})) info->UnloadData();
  EventManager::TriggerEvent(CommonEvent::On_SwitchNotice);
}
