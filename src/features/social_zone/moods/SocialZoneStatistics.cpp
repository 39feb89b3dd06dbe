/*
 * Draws the counts of a mood and turns its buttons into a page, a request or an event. A press
 * changes no count: the data is changed elsewhere when the answer arrives, and RefreshData then
 * draws it again.
 */
#include "features/social_zone/moods/SocialZoneStatistics.h"

#include "features/social_zone/Events.h"
#include "features/social_zone/SocialZoneManager.h"
#include "features/social_zone/SocialZoneTools.h"
#include "framework/events/EventManager.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pages/PageManager.h"

static Class<SocialZoneStatistics> socialZoneStatisticsEntry{"SocialZoneStatistics"};

void SocialZoneStatistics::RefreshData(const msg::Ref<msg::Blog>& blog) {
  data = blog;
  readCountText = T("TESSALY_MOOD_READED_COUNT", "999");  // the service doesn't count them
  forwardCountText = data->beForwardCount;
  likeCountText = data->zanSize;
  commentCountText = data->replySize;
  likeImage.SetActive(data->hasZan);
  likeEffect.SetActive(false);
}

void SocialZoneStatistics::Celebrate() { Run(SocialZoneTools::Celebrate(likeEffect)); }

void SocialZoneStatistics::OnClickForward() {
  if (!data) return;
  // The flag is that of the content, so a forward whose original was deleted can't be handed on
  // either.
  if (data->blogContent->isDelete) return Tip(T("TESSALY_MOOD_HAS_DELETE_CANT_FORWARD"));
  OpenPage("SocialZoneForwardPage", data);
}

void SocialZoneStatistics::OnClickLike() {
  if (!data) return;
  auto& zone = SocialZoneManager::Instance();
  // Decided by the state of the data and not by the image, so until an answer changes it, another
  // press sends the same request.
  if (data->hasZan) {
    zone.SendBlogCancelZan(data->blogId);
  } else {
    zone.SendBlogAddZan(data->blogId);
  }
}

void SocialZoneStatistics::OnClickComment() {
  // All comment boxes hear this: the one of this mood opens if it is visible, and the other
  // visible ones close.
  if (data) EventManager::TriggerEvent(CommonEvent::ON_TESSALY_MOOD_COMMENT_BUTTON_CLICK, data->blogId);
}
