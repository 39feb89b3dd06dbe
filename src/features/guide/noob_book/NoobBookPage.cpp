#include "features/guide/noob_book/NoobBookPage.h"

#include "features/guide/Events.h"
#include "features/guide/noob_book/NGGrowthRush.h"
#include "features/passes/Events.h"
#include "features/rewards/ShowReceived.h"
#include "framework/switches/ModuleEnterUtility.h"
#include "queries/TableNewbieGuideBlo.h"
#include "ui/kit/Dress.h"

using enum msg::NewbieGuideGroup;

static PageClass<NoobBookPage> noobBookPageEntry{"NoobBookPage"};

static constexpr std::string_view contents[] = {"GrowthRush", "GrowthFeed", "GrowthFeed", "NGSevenDaily"};  // by group

void NoobBookPage::DoOpen() {
  QXPage::DoOpen();
  On(&NoobBookPage::OnInfo);
  On(&NoobBookPage::OnExperience);
  On(&NoobBookPage::OnPass);
  On([this](const msg::SCNewbieGuideGetAward& reply) { OnAward(reply.items); });
  On([this](const msg::SCNewbieGuideGetAllAward& reply) { OnAward(reply.items); });

  using namespace CommonEvent;
  On(COMMON_TASK_GET_REWARD, &NoobBookPage::GetAward);
  On(COMMON_TASK_JUMP, &NoobBookPage::Jump);
  On(On_NewbieGuideGetAward, &NoobBookPage::GetAward);
  On(On_NewbieGuideGetAllAward, [this] { Tell(msg::CSNewbieGuideGetAllAward{currType}); });
  On(On_NewbieGuideExpBuy, [](int exp) { Ask(msg::CSNewbieGuideExperienceUp{exp}); });
  On(On_NewbieGuideRequestNetInfo, &NoobBookPage::RequestInfo);
  On(On_NewbieGuideBuyPass, [] { Tell(msg::CSNewbieGuideByPass{}); });

  std::vector<std::string> titles;
  for (int group = GROWSPRINT; group <= SEVENDAY; ++group)
    titles.push_back(T(fmt::format("NewbieGuideTabName{}", group)));
  tabArray->InitTab(std::move(titles), {this, &NoobBookPage::OnTabClick});
  tabArray->SwitchTab(GROWGGUIDE + 1);
}

void NoobBookPage::OnTabClick(int position) {
  auto* content = GetContent(position - 1);
  if (tab && currType != position - 1) tab->CloseTab();
  currType = position - 1;
  tab = content;
  if (!content) return;
  content->ShowTab(std::vector<Any>{this});
  RequestInfo(currType);
}

NewbieGuideSubContent* NoobBookPage::GetContent(int group) {
  const auto* name = At(contents, group);
  if (!name) return nullptr;
  auto& content = tabDict[*name];
  if (!content) content = MakeTabContent(*this, fmt::format("restobundle/Pages/NoobBookPage/{}", *name), tabParent);
  return content ? content->Get<NewbieGuideSubContent>() : nullptr;
}

void NoobBookPage::RequestInfo(int group) { Ask(msg::CSNewbieGuide{group}); }

void NoobBookPage::OnInfo(const msg::SCNewbieGuide& told) {
  if (!tab) return;
  tab->SetParam(told, currType);
  tab->RefreshData();
}

void NoobBookPage::OnAward(const std::vector<msg::Ref<msg::ItemBase>>& items) {
  ShowReceived(items);
  RequestInfo(currType);
}

void NoobBookPage::OnExperience(const msg::SCNewbieGuideExperienceUp& reply) {
  if (reply.success == 0) return Tip(dress::Caption("购买失败"));
  if (auto* rush = dynamic_cast<NGGrowthRush*>(tab.Get())) rush->PlayExpAni(reply);
}

void NoobBookPage::OnPass(const msg::SCNewbieGuideByPass& reply) {
  if (reply.success == 0) return Tip(dress::Caption("购买失败"));
  RequestInfo(currType);
}

void NoobBookPage::GetAward(int taskId) { Tell(msg::CSNewbieGuideGetAward{currType, taskId}); }

void NoobBookPage::Jump(int taskId) {
  const auto* row = TableNewbieGuideBlo::GetDescByTaskId(taskId);
  if (!row) return;
  if (row->isClose == 0) Close();
  ModuleEnterUtility::EnterModule(row->targetId, true);
}

void NoobBookPage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  if (tab) tab->OnPageClose();
  tab = nullptr;
}
