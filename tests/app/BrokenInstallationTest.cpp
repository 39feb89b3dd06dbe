/*
 * Spoils a downloaded update in several ways and checks that the next start mends it, then spoils
 * the package itself and checks that the client says so and quits. InstallEdition writes the same
 * files to the published and the installed folder and lets the version answer point to the
 * download server. The cause of the fault then damages the installed side only, so it must run
 * after InstallEdition. At the end each installed file is compared with the bytes kept in
 * `edition`.
 */
#include "base/Text.h"
#include "engine/device/Digest.h"
#include "engine/device/Files.h"
#include "engine/device/Gzip.h"
#include "engine/device/Paths.h"
#include "kit/game/Started.h"
#include "local_servers/DownloadServer.h"
#include "startup/updates/AssetDownloadDriver.h"
#include "startup/updates/BundleManifestInfo.h"
#include "startup/updates/DownloadFolder.h"
#include "tables/TableHero.h"

namespace fs = std::filesystem;

namespace {
// The data manifest answers for the tables alone, the other one for all the rest of the edition.
const std::string resources = "AssetManifest_res.x", data = "AssetManifest_data.x";
const std::string assetList = "AssetConfig.x", bundleList = "BundleConfig.x";
const std::string tables = "tabledata.ab", loginView = "restobundle/ui.ab", pages = "restobundle/pages.ab";
const std::string added = "added.ab";  // not in the package; the login view needs it

std::string Installed(const std::string& file) { return DownloadFolder::Installed(file); }
std::string Packaged(const std::string& file) { return ThePaths().Package() + "/android/" + file; }

void CutShort(const std::string& file) { fs::resize_file(file, fs::file_size(file) / 2); }

// Zeroes the last 100 bytes and keeps the length, so unlike after CutShort the size gives nothing
// away. The file must hold at least 100 bytes: with fewer the position wraps round and replace
// throws.
void Overwrite(const std::string& file) {
  auto bytes = ReadFile(file).value();
  ASSERT_TRUE(WriteFile(file, bytes.replace(bytes.size() - 100, 100, 100, '\0')));
}

// What an update that is killed leaves: the manifest has forgotten its files, and only some of them have come.
void KillUpdate(const std::vector<std::string>& awaited, const std::vector<std::string>& moved = {}) {
  auto manifest = BundleManifestInfo::LoadFromFile(Installed(resources)).value();
  // Saved before any entry is removed, so the temporary manifest still names the whole edition
  // while the installed one does not.
  ASSERT_TRUE(manifest.SaveToFile(DownloadFolder::Temporary(resources)));
  // These files stay on the disk and are only forgotten, as if they had come but had not been
  // noted yet. The awaited ones below are forgotten and deleted.
  for (const auto& file : moved) manifest.bundleFileInfos.Remove(file);
  for (const auto& file : awaited) {
    manifest.bundleFileInfos.Remove(file);
    fs::remove(Installed(file));
  }
  ASSERT_TRUE(manifest.SaveToFile(Installed(resources)));
}

// What the player and the download server notice. Resumes means no question and no second download
// of the pages, StartsAfresh fetches the pages again without asking, and AsksFirst does so after
// one question.
enum class Way { Resumes, StartsAfresh, AsksFirst };
struct Fault {
  const char* name;
  // A plain function pointer, so the lambdas in the table cannot capture and use the names of this
  // namespace instead.
  void (*cause)();
  Way way;
};
// Also names the tests, through PrintToStringParamName, so each name must be unique and made of
// letters, digits and underscores.
void PrintTo(const Fault& fault, std::ostream* out) { *out << fault.name; }

const Fault faults[] = {
    {"KilledBetweenTheLists", [] { KillUpdate({assetList, loginView}, {bundleList}); }, Way::Resumes},
    {"KilledBeforeOneList", [] { KillUpdate({bundleList}); }, Way::Resumes},
    {"KilledBeforeWhatTheLoginViewNeeds", [] { KillUpdate({added}); }, Way::StartsAfresh},
    {"ListCutShort", [] { CutShort(Installed(assetList)); }, Way::StartsAfresh},
    {"ListLost", [] { fs::remove(Installed(bundleList)); }, Way::AsksFirst},
    {"ManifestCutShort", [] { CutShort(Installed(data)); }, Way::AsksFirst},
    {"TablesCutShort", [] { CutShort(Installed(tables)); }, Way::AsksFirst},
    {"TablesOverwritten", [] { Overwrite(Installed(tables)); }, Way::AsksFirst},
};

// A client that has downloaded an edition whose lists number the bundles otherwise than those of the package.
struct BrokenInstallation : Started, testing::WithParamInterface<Fault> {
  // Declared before the server, which is built from it.
  const fs::path published = ThePaths().cache + "/published";
  DownloadServer downloads{published};
  std::map<std::string, std::string> edition;

  void InstallEdition() {
    AssetDownloadDriver::Instance().HandleOutDownloadAsset();  // as its first start did
    // The added text changes both hash and size, so a packaged file cannot pass for the one of the
    // edition.
    for (const auto& file : {tables, loginView, pages}) edition[file] = ReadFile(Packaged(file)).value() + "new";
    edition[added] = ReadFile(Packaged("particles.ab")).value();
    // The new bundle takes row 0, which moves each packaged bundle down by one.
    edition[bundleList] = Renumbered(bundleList, 2, added + "\t1\t\n");
    edition[assetList] = Renumbered(assetList, 1, "");
    for (const auto& name : {resources, data}) {
      auto manifest = BundleManifestInfo::LoadFromFile(Packaged(name)).value();
      for (const auto& [file, bytes] : edition) {
        // Passes over a file that belongs to the other manifest: the tables go with `data`,
        // everything else with `resources`.
        if ((file == tables) != (name == data)) continue;
        manifest.AddBundleFileInfo({file, Hex(Sha256(bytes)), std::ssize(bytes), file == tables ? -1 : 0});
        ASSERT_TRUE(WriteFile(published / file, bytes) && WriteFile(Installed(file), bytes));
      }
      ASSERT_TRUE(manifest.SaveToFile(published / name) && manifest.SaveToFile(Installed(name)));
    }
    // Doubled braces are how fmt writes single ones, and {0} puts the same address in both places.
    accountServer.Answer("checkVersion",
                         fmt::format(R"({{"result":{{"status":true,"message":""}},"data":{{"appVersion":"1.0.0.0",)"
                                     R"("resVersoin":"2","resMethod":2,"resUrl":"{0}",)"
                                     R"("dataVersion":"2","dataMethod":2,"dataUrl":"{0}"}}}})",
                                     downloads.Address()));
  }

  // The packaged list, with a new first bundle. Rows of bundles stand in the column given and in the last one.
  static std::string Renumbered(const std::string& list, size_t column, const std::string& firstRow) {
    const auto old = Gunzip(ReadFile(Packaged(list)).value()).value();
    std::string made = "header\n" + firstRow;
    const auto lines = text::Lines(std::string_view(old));
    // Skips the old header, which the line "header" has replaced.
    for (const auto line : std::span(lines).subspan(1)) {
      std::vector<std::string> cells;
      for (const auto cell : text::Split(line, "\t")) cells.emplace_back(cell);
      // A set, because the given column may also be the last. With column 2 and three cells both
      // are 2, and a list would raise the numbers twice.
      for (const size_t at : std::set{column, cells.size() - 1}) {
        std::vector<int> rows;
        for (const auto row : text::Split(std::string_view(cells.at(at)), "|", text::Empty::Drop)) {
          // "0|3" becomes "1|4". An empty cell gives no rows and stays empty.
          rows.push_back(std::stoi(std::string(row)) + 1);
        }
        // Row 0 is the added bundle, so the login view now depends on a file that the package does
        // not have.
        if (at != column && cells[0] == "restobundle/UI/LoginUILogic") rows.push_back(0);
        cells[at] = fmt::format("{}", fmt::join(rows, "|"));
      }
      made += fmt::format("{}\n", fmt::join(cells, "\t"));
    }
    return Gzip(made);
  }
};
}

TEST_P(BrokenInstallation, IsMendedOnTheWayIntoTheGame) {
  InstallEdition();
  GetParam().cause();
  const bool resumes = GetParam().way == Way::Resumes;
  // A resumed download has to get by without an error.
  if (!resumes) AllowErrors();

  Remember();
  int questions = 0;
  ASSERT_TRUE(Wait([&] {
    const bool asks = Shows("downloaded files are damaged");
    // Counts the looks at which the box is up, and OK is pressed at each. A second one ends the
    // wait, so a client that keeps asking fails at the comparison below and not by a time-out.
    questions += asks;
    if (asks || Shows("must be downloaded")) PressText("OK");
    return questions > 1 || (State() == LoginLogicType::ServerList && Find("uiServer"));
  }));
  ASSERT_EQ(questions, GetParam().way == Way::AsksFirst);
  Press("normalStart");
  ASSERT_TRUE(WaitForTown());

  // Shows that the mended tables can be read, not only that the file is there.
  EXPECT_TRUE(tableHeroDao.GetById(112001));
  for (const auto& [file, bytes] : edition) EXPECT_TRUE(ReadFile(Installed(file)) == bytes) << file;
  // No fault touches the pages, so a request for them tells a fresh download from a resumed one.
  EXPECT_EQ(std::ranges::count(downloads.Requests(), pages, &DownloadServer::Asked::path), resumes ? 0 : 1);
}
INSTANTIATE_TEST_SUITE_P(, BrokenInstallation, testing::ValuesIn(faults), testing::PrintToStringParamName());

struct BrokenPackage : Started {};

TEST_F(BrokenPackage, IsToldAndNotTriedAgain) {
  // Kept before `application` changes, since Package() names the copy from then on. The damage
  // below therefore hits the copy and spares the package that other tests start from.
  const std::string package = ThePaths().Package();
  fs::create_directories(ThePaths().cache);
  ThePaths().application = ThePaths().cache + "/client";
  fs::copy(package, ThePaths().Package(), fs::copy_options::recursive);
  CutShort(Packaged(tables));
  ExpectError("tabledata.ab cannot be read");
  Remember();
  ASSERT_TRUE(WaitFor("install the game again"));
  PressText("OK");
  EXPECT_TRUE(TheEngine().IsQuitting());
}
