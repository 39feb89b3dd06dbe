/*
 * Shows the names of those who like a mood and loads the longer list on demand. RefreshData takes
 * the mood and folds the list, a press asks the service, and the answer comes in through OnLoaded.
 * Once it is there, presses only redraw from the data.
 */
#include "features/social_zone/moods/SocialZoneLikePlayerText.h"

#include "features/social_zone/Events.h"
#include "features/social_zone/SocialZoneLinks.h"
#include "features/social_zone/SocialZoneManager.h"
#include "features/social_zone/SocialZoneTools.h"
#include "framework/events/EventManager.h"
#include "ui/tweens/UGUITweens.h"

static Class<SocialZoneLikePlayerText> socialZoneLikePlayerTextEntry{"SocialZoneLikePlayerText"};

void SocialZoneLikePlayerText::OnCreate() {
  SocialZoneLinks::HearIn(*likePlayerText);
  On(CommonEvent::ON_TESSALY_RECV_BLOG_LOAD_ZAN, &SocialZoneLikePlayerText::OnLoaded);
}

void SocialZoneLikePlayerText::RefreshData(const msg::Ref<msg::Blog>& mood) {
  constexpr int shownAnyway = 3;
  data = mood;
  expandLoaded = expanded = false;
  // With 3 likes there is nothing to unfold and the button stays hidden; with 4 it appears.
  expandButton.SetActive(data->zanSize > shownAnyway);
  expandButton->node.SetLocalEuler({});
  Redraw();
}

void SocialZoneLikePlayerText::Redraw() {
  const std::string people = SocialZoneTools::GetZanList(data->zanPeopleInfos, expanded);
  likePlayerText = people;
  // Without names the whole node goes, button included, so Redraw has to be called again when the
  // first like comes.
  node.SetActive(!people.empty());
}

void SocialZoneLikePlayerText::OnClickExpand() {
  if (!data) return;
  // Turned before the answer is there, so OnLoaded draws the list in the state that the last press
  // left.
  expanded = !expanded;
  UGUITweenRotation::Begin(expandButton->node, 0.2f, Vec3{0, 0, expanded ? 180.f : 0.f});
  if (expandLoaded) {
    Redraw();
  } else {
    SocialZoneManager::Instance().SendBlogLoadZan(data->blogId);
  }
}

void SocialZoneLikePlayerText::OnLoaded(int64_t moodId, const std::vector<msg::Ref<msg::SimpleUserInfo>>& people) {
  if (!data || data->blogId != moodId || !node.ActiveInTree()) return;
  data->zanPeopleInfos = people;
  expandLoaded = true;
  Redraw();
}
