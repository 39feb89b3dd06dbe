/*
 * Downloads films from a local server that hands out what lies in its folder, and checks the state
 * and the file that remain. Fetched starts one download and waits until it is no longer under way.
 * The tests prepare the published file, and sometimes a partial one at the target, before they
 * call it. The film tables are compared with the samples without a download, and the last test
 * plays a film through the video widget.
 */
#include "engine/device/Digest.h"
#include "engine/device/Files.h"
#include "engine/device/Paths.h"
#include "features/recruit/video/CommonDownload.h"
#include "features/recruit/video/RecruitCommonVideoBusiness.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "local_servers/DownloadServer.h"
#include "local_servers/samples/Films.h"
#include "tables/TableURRecruitVideo.h"
#include "tables/TableVideoRecruitVideo.h"

namespace {
struct Films : Paged {
  const std::string folder = ThePaths().cache + "/published", film = sample::FilmFile(112001);
  // Members are initialised in the order of declaration: the server needs folder, and url needs
  // the server's address, so these lines cannot change places.
  DownloadServer web{folder};
  const std::string url = web.Address() + "/film.png", path = CommonDownload::GetDownloadPath() + "/film.png";

  // StateOf is dereferenced unchecked, so it must know the url as soon as Start has returned.
  // After a timeout the result is still Downloading and the caller's comparison fails as well.
  CommonDownload::DownloadState Fetched(const std::string& md5) {
    CommonDownload::Instance().Start(url, path, md5);
    EXPECT_TRUE(
        Until([this] { return *CommonDownload::Instance().StateOf(url) != CommonDownload::DownloadState::Downloading; },
              3000));
    return *CommonDownload::Instance().StateOf(url);
  }
};
}

// The client only takes a film for the hero's if it is the one that its table names.
TEST_F(Films, AreThoseOfTheTables) {
  GivenSamples();
  const auto expectServed = [](const auto& rows) {
    for (const auto* row : rows) {
      const std::string served = sample::FilmFile(row->id);
      EXPECT_EQ(std::to_string(served.size()), row->size) << row->id;
      EXPECT_EQ(Hex(Md5(served)), row->md5) << row->id;
    }
  };
  expectServed(tableVideoRecruitVideoDao);
  expectServed(tableURRecruitVideoDao);
}

TEST_F(Films, AFilmGoesOnWhereItBrokeOff) {
  ASSERT_TRUE(WriteFile(folder + "/film.png", film));
  // The first 1000 bytes, offsets 0 to 999, are already at the target, so the first request must
  // begin at offset 1000.
  ASSERT_TRUE(WriteFile(path, film.substr(0, 1000)));
  EXPECT_EQ(Fetched(Hex(Md5(film))), CommonDownload::DownloadState::Complete);
  EXPECT_EQ(web.Requests().at(0).from, 1000);
  EXPECT_EQ(ReadFile(path).value(), film);
}

TEST_F(Films, AForgedFilmIsThrownAway) {
  // The added text changes the MD5. The bad file must also be gone afterwards, or the next attempt
  // would go on from its bytes.
  ASSERT_TRUE(WriteFile(folder + "/film.png", film + "and more"));
  EXPECT_EQ(Fetched(Hex(Md5(film))), CommonDownload::DownloadState::Fail);
  EXPECT_FALSE(ReadFile(path));
  ASSERT_TRUE(WriteFile(folder + "/film.png", film));
  EXPECT_EQ(Fetched(Hex(Md5(film))), CommonDownload::DownloadState::Complete) << "another attempt begins anew";
}

TEST_F(Films, AStillWaitsForThePlayerAndThenTheFilmComes) {
  ASSERT_TRUE(WriteFile(folder + "/film.png", film));
  auto& area = MakeNode("area").Add<RecruitCommonVideoBusiness>();
  area.Init([this] {
    return VideoRecruitTableUtility::VideoTable{url, "film.png", std::to_string(film.size()), Hex(Md5(film)), "still"};
  });
  Frames(2);
  const auto& player = *area.node.GetBelow<VideoPlayer>(true);
  EXPECT_FALSE(player.IsPlaying());
  area.OnClickPlayButton();
  ASSERT_TRUE(Until([&] { return player.IsPlaying(); }, 3000));
  EXPECT_EQ(player.Texture()->width, 480);
}
