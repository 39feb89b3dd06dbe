/*
 * Draws a still picture for each hero, stores it as a PNG file in the cache folder and lets a
 * download server on a fixed port hand the files out.
 */
#include "local_servers/samples/Films.h"

#include "engine/device/Files.h"
#include "engine/device/Paths.h"
#include "engine/device/Picture.h"
#include "local_servers/DownloadServer.h"

namespace sample {
namespace {
// A ship under sail in the evening, in colours that go with the hero.
Picture FilmOf(int heroId) {
  Picture film{.width = 480, .height = 270, .pixels = {}};
  // Lies between 0 and 89 for ids from zero up, and is the same each time for the same hero: 1
  // gives 37, 2 gives 74 and 3 gives 21.
  const int tint = heroId * 37 % 90;
  const auto isShip = [](int x, int y) {
    // The hull narrows by a pixel on each side with every row down, and the sail widens from the
    // top.
    const bool isHull = y > 176 && y < 200 && x > 190 + (y - 176) && x < 300 - (y - 176);
    const bool isSail = y > 90 && y <= 172 && std::abs(x - 240) < (y - 80) / 2;
    return isHull || isSail;
  };
  for (int y = 0; y < film.height; ++y) {
    for (int x = 0; x < film.width; ++x) {
      const int dx = x - 330, dy = y - 130;
      const bool isSea = y > 190, isSun = dx * dx + dy * dy < 1600;
      // Painted from back to front: each later line covers the sky, the sea or the sun where it
      // applies.
      int red = 250 - y / 2, green = 150 + tint - y / 4, blue = 90 + y / 2 + tint / 2;
      if (isSea) red = 40 + (x * 7 + y * 13) % 17, green = 90 + tint / 2 + (x + y * 3) % 11, blue = 140;
      if (isSun && !isSea) red = 255, green = 226, blue = 150;
      if (isShip(x, y)) red = y > 176 ? 96 : 255, green = y > 176 ? 58 : 246, blue = y > 176 ? 36 : 224;
      for (const int value : {red, green, blue, 255})
        film.pixels.push_back(static_cast<uint8_t>(std::clamp(value, 0, 255)));
    }
  }
  return film;
}
}

std::string FilmFile(int heroId) { return Png(FilmOf(heroId)); }

void FilmServer::Begin(std::initializer_list<int> heroes) {
  const std::string folder = ThePaths().cache + "/films";
  for (const int hero : heroes) {
    const std::string path = fmt::format("{}/film_{}.png", folder, hero);
    std::error_code error;
    // Files that are there already are kept. With the error code the check doesn't throw, and a
    // failed check leads to writing the file.
    if (!std::filesystem::exists(path, error)) WriteFile(path, FilmFile(hero));
  }
  // A later call can add films, but a running server is left as it is.
  if (files) return;
  try {
    files = std::make_shared<DownloadServer>(folder, port);
  } catch (const std::exception& error) {
    Log::Info("another server has the films: {}", error.what());
  }
}
}
