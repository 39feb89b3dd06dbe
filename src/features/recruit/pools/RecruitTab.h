#pragma once
#include "engine/nodes/Component.h"
#include "features/recruit/RecruitManager.h"
#include "protocol/Enumerations.h"

class RecruitPage;

// What the recruit page shows of one pool. While it is shown, the page's two buttons are its own.
class RecruitTab : public Component {
 public:
  explicit RecruitTab(int recruitType) : recruitType(recruitType) {}

  virtual void SetRecruitInfo(const RecruitPool& info);  // also when something has changed
  virtual void OnClickOnceRecruit();
  virtual void OnClickTenRecruit();

 protected:
  RecruitPage* RootPage() const;  // none outside of it
  RecruitPool Pool() const { return RecruitManager::Instance().GetRecruitInfoByType(recruitType); }

  // Recruits, or offers the tickets that are missing. The guid is that of a card or group within the pool.
  virtual bool MayRecruit() { return true; }  // it says why not
  virtual int64_t Guid() const { return 0; }
  void Recruit(int mode);

  const int recruitType;
};

// The ordinary pool has nothing of its own to show.
class GeneralTab : public RecruitTab {
 public:
  GeneralTab() : RecruitTab(msg::RecruitType::ORIDINARY) {}
};
