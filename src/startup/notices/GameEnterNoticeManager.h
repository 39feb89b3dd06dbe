#pragma once
#include "features/adverts/IAdsInforWrapper.h"
#include "framework/core/Singleton_Enjin.h"

enum class GameEnterNoticeType { None, AnnounceWeb, Welfare, FullScreenAds, PlayerReturn, SummerActivity = 7 };

// The pages that greet the player in the first scene after the login, one after another: each that is due opens when
// the one before has closed, but none during a tutorial, a story or a task that is being done.
class GameEnterNoticeManager : public Singleton_Enjin<GameEnterNoticeManager> {
 public:
  void Init();
  void Uninit();
  void OnReset();

  void AddNoticeType(GameEnterNoticeType type);
  void OpenNewNotice();

  // Adverts.
  int CurOpenId = 0;              // which one their page shows
  bool CheckOpenFullScreenAds();  // unless the player has switched them off for today
  void SaveTodayEnterNoticeSwitch(bool notShow);
  void PreLoadAssets();
  void PreLoadData(const AdsList& infos, size_t index);  // from that one on, one after another
  void PreLoadImg(const std::string& name, Callback<void()> onFinish);
  void UnloadImg(const std::string& name);

 private:
  Routine Greet();
  Routine Undisturbed() const;
  bool OpenIfDue(GameEnterNoticeType type);
  bool ProcessWelfare();
  bool ProcessFullScreenAds();
  bool ProcessPlayerReturn();
  bool ProcessSummerActivity();
  Routine OpenAdsWhenLoaded(AdsList infos);

  std::deque<GameEnterNoticeType> enterNotices;
  bool firstTimeShow = false, finishedFirstAsset = false;
  Running greeting, waitingAds;
};
extern template ClassInfo& ClassInfo::Of<GameEnterNoticeManager>();
