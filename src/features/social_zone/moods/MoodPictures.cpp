/*
 * Shows a mood's pictures as small versions and opens the full ones by index when pressed.
 */
#include "features/social_zone/moods/MoodPictures.h"

#include "engine/widgets/Button.h"
#include "features/social_zone/pictures/ImageTool.h"
#include "features/social_zone/SocialZoneManager.h"
#include "tables/TableSocialConfig.h"

static Class<MoodPictures> moodPicturesEntry{"MoodPictures"};

void MoodPictures::OnCreate() {
  for (int i = 0; i < urlImages.Count(); ++i) {
    urlImages[i].node.GetOrAdd<Button>().onClick.Add(
        [this, i] { SocialZoneManager::Instance().OpenLookImage(addresses, i); });
  }
}

void MoodPictures::Show(std::vector<std::string> images) {
  addresses = std::move(images);
  // A negative limit becomes 0 before the cast, which would otherwise make it huge. Six images
  // with a limit of 4 leave 4.
  addresses.resize(
      std::min(addresses.size(), static_cast<size_t>(std::max(TableSocialConfig::spaceMoodPictureMax, 0))));
  node.SetActive(!addresses.empty());
  urlImages.Show(addresses, [](UrlRawImage& slot, const std::string& address) {
    slot.SetImageUrl(address + ImageTool::ICON_POSTFIX);
  });
}
