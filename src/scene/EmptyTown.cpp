#include "scene/EmptyTown.h"

#include "assets/AssetManager.h"
#include "base/Text.h"
#include "data/formations/FormationPreLoader.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "data/settings/GameUserData.h"
#include "engine/templates/Template.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "framework/events/EventManager.h"
#include "startup/GameMain.h"
#include "startup/GetPlayerInfoTool.h"
#include "startup/notices/GameEnterNoticeManager.h"
#include "tables/TableTextBlo.h"

namespace {
constexpr const char* viewPath = "restobundle/UI/EmptyTown";

class EmptyTownView : public Component {
 public:
  void OnEnable() override { On(CommonEvent::On_GetPlayerInfoSuccess, &EmptyTownView::Show); }

  void Show() {
    std::vector<std::string> names;
    for (const auto& hero : Role().GetAllHaveHerosDatas()) names.emplace_back(hero->heroName);
    player = T("EmptyTown_Player", Me().playerName, Me().level);
    wealth = T("EmptyTown_Wealth", Coins().GetTotalMoney(), Coins().GetDiamond());
    crew = T("EmptyTown_Crew", text::Join(names, ", "));
    welcome = T("EmptyTown_Welcome", Account().choosedServerInfo()->name);
    about = T("EmptyTown_About");
    leave = T("EmptyTown_Leave");
  }

 private:
  void Leave() { GameMain::BackToLogin(); }

  Ui<Text> player{this, "player"}, wealth{this, "wealth"}, crew{this, "crew"};
  Ui<Text> welcome{this, "welcome"}, about{this, "about"};
  Ui<Button> leave{this, "leave", &EmptyTownView::Leave};
};
Class<EmptyTownView> emptyTownEntry{"EmptyTownView"};

void Greet() {
  using enum GameEnterNoticeType;
  auto& notices = GameEnterNoticeManager::Instance();
  for (const auto type : {PlayerReturn, FullScreenAds, SummerActivity}) notices.AddNoticeType(type);
  notices.OpenNewNotice();
  notices.PreLoadAssets();
}
}

void EmptyTown::Enter(int sceneId) {
  SceneID = sceneId;
  SceneType = msg::SceneMapTypeEnum::MAP_TYPE_CITY;
  GetPlayerInfoTool::OnSceneEnter();
  EventManager::TriggerEvent(CommonEvent::HideLoading);
  if (!std::exchange(Root().login.hasEnteredScene, true)) Greet();
  const auto picture = AssetManager::Instance().LoadAssetImmediately<Template>(viewPath);
  if (!picture) return;
  view = Copy(*picture, Find("/GameMain/Canvas"));
  view->SetName("EmptyTown");
  view->SetIndex(0);  // behind all pages
  view->Get<EmptyTownView>()->Show();
}

void EmptyTown::Update() {
  GetPlayerInfoTool::Tick();
  if (GetPlayerInfoTool::IsDataInited()) FormationPreLoader::Instance().LoadFormationCache();
}

void EmptyTown::Destroy() {
  if (!view) return;
  DestroyNow(view);
  AssetManager::Instance().UnloadAsset(viewPath);
}
