/*
 * Checks what is kept on disk between runs: preferences, secrets and the paths they live under.
 * Restart stands for closing and opening the program: it ends the run, which writes what is
 * pending, and points the paths at the same temporary folder, so the next access has to read the
 * files again. Values expected after a Restart therefore come from disk and not from memory.
 */
#include <gtest/gtest.h>
#include <unistd.h>

#include "base/HandOver.h"
#include "base/The.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/device/Paths.h"
#include "engine/device/Preferences.h"
#include "engine/device/SecretStore.h"

namespace fs = std::filesystem;

namespace {
struct StorageTest : testing::Test {
  StorageTest() { Restart(); }
  ~StorageTest() override {
    // Ending the run may still write preferences, so it has to come before the folder is removed.
    EndRun();
    fs::remove_all(folder);
  }
  void Restart() {
    EndRun();
    // The new run must learn its folder before a store is first used, or it would read and write
    // in the usual place.
    ThePaths().MoveTo(folder);
  }
  const std::string folder = fs::temp_directory_path() / fmt::format("storage-{}", getpid());
};
}

TEST_F(StorageTest, PreferencesOutliveTheRun) {
  EXPECT_EQ(ThePreferences().Int("volume", 7), 7);
  ThePreferences().Set("volume", 3);
  ThePreferences().Set("speed", 2.0f);
  HandOver::Run();
  EXPECT_TRUE(fs::exists(folder + "/data/preferences.json")) << "saved with the next frame";
  // No frame follows this change, so it is the end of the run that must save it. Quotes, a line
  // break and letters beyond ASCII have to survive the file format.
  ThePreferences().Set("name", "ครู \"x\"\n");
  Restart();
  EXPECT_EQ(ThePreferences().Int("volume"), 3);
  EXPECT_EQ(ThePreferences().Float("speed"), 2.0f);
  EXPECT_EQ(ThePreferences().Text("name"), "ครู \"x\"\n");
  EXPECT_EQ(ThePreferences().Int("name", 5), 5) << "of another kind";
  ThePreferences().Remove("name");
  Restart();
  EXPECT_FALSE(ThePreferences().Has("name"));
  EXPECT_TRUE(ThePreferences().Has("speed"));
}

TEST_F(StorageTest, DamagedPreferencesReadAsDefaults) {
  for (const char* text : {"", "{\"volume\": ", "[1, 2]", "\xff\xfe"}) {
    // Written before the preferences are first used in this run, since they would not look at the
    // file again later. The texts are empty, cut short, of the wrong shape and not valid UTF-8.
    ASSERT_TRUE(WriteFile(ThePaths().persistent + "/preferences.json", text));
    EXPECT_EQ(ThePreferences().Int("volume", 4), 4) << text;
    Restart();
  }
}

TEST_F(StorageTest, SecretsAreKeptFromOthers) {
  EXPECT_TRUE(TheSecretStore().Set("PassWord", "open sesame"));
  Restart();
  EXPECT_EQ(TheSecretStore().Get("PassWord"), "open sesame");
  EXPECT_EQ(TheSecretStore().Get("none"), "");
  const fs::path file = ThePaths().persistent + "/secrets";
  EXPECT_EQ(fs::status(file).permissions(), fs::perms::owner_read | fs::perms::owner_write);
  // The secret must not be readable in the file, even for someone who gets past the permissions.
  EXPECT_EQ(ReadFile(file)->find("sesame"), std::string::npos);

  // A file that can't be unsealed counts as an empty store, and new secrets can still be set over
  // it.
  ASSERT_TRUE(WriteFile(file, "sealed on another device, or damaged"));
  Restart();
  EXPECT_FALSE(TheSecretStore().Has("PassWord"));
  TheSecretStore().Set("PassWord", "new");
  TheSecretStore().Remove("PassWord");
  Restart();
  EXPECT_FALSE(TheSecretStore().Has("PassWord"));
}

TEST_F(StorageTest, ThePackageStandsBesideTheProgram) {
  EXPECT_EQ(ThePaths().Package(), ThePaths().application + "!assets");
  // The link leads to the running program, whose folder must be the one the application path
  // names.
  EXPECT_EQ(fs::path(ThePaths().application).parent_path(), fs::read_symlink("/proc/self/exe").parent_path());
}

TEST_F(StorageTest, TheMachineIsDescribed) {
  const Device machine = Device::ThisMachine();
  EXPECT_GT(machine.memory, 0);
  EXPECT_EQ(machine.id.size(), 32u);
  // Asking twice must give the same identifier, so it is not made up on each call.
  EXPECT_EQ(machine.id, Device::ThisMachine().id);
  EXPECT_EQ(machine.language.size(), 2u);
}
