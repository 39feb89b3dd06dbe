/*
 * Checks that patches reach the engine's patch hook only with the publisher's signature, and in a
 * fixed order. The fixture replaces the hook with one that records each patch, packs two patches
 * into a bundle and runs the startup routine over it. Patches handed over directly go through the
 * same check.
 */
#include "engine/device/HotPatch.h"
#include "framework/core/Singleton_Enjin.h"
#include "kit/game/GivenAssets.h"
#include "kit/game/Resources.h"
#include "kit/GivenRows.h"
#include "kit/Play.h"
#include "startup/patches/InjectFixManager.h"
#include "startup/patches/InjectFixTools.h"
#include "startup/patches/Publisher.h"
#include "tables/TableConfig.h"

namespace {
constexpr const char *mainPatch = "DLLRes/Assembly-Plano_patch", *firstPatch = "DLLRes/Assembly-Plano-firstpass_patch";

struct Patches : Play, Publisher {
  Resources resources;
  std::vector<std::string> applied;

  void SetUp() override {
    Given(TableConfig::InjectPatchOpen, 1);  // the client's own tables say no
    // The patch is recorded before the throw, so one that fails still shows up in the list.
    TheHotPatch().apply = [this](std::string_view patch) {
      applied.emplace_back(patch);
      if (patch == "unfit") throw InvalidOperation("it does not fit");
    };
  }
  // The bundle has to be written before GivenAssets, and the assets must be there before the
  // routine looks for them.
  void Start(const std::string& first, const std::string& second) {
    const int bundle = resources.Bundle("dllres.ab");
    resources.Text(mainPatch, bundle, first);
    resources.Text(firstPatch, bundle, second);
    resources.Write();
    GivenAssets();
    CoroutineManager::Instance().Run(InjectFixTools::LoadPatchBytes());
    Frames(10);
  }
};
using Names = std::vector<std::string>;
}

TEST_F(Patches, AreAppliedInOrderWhateverOneOfThemDoes) {
  Start(Signed("unfit"), Signed("second"));
  EXPECT_EQ(applied, (Names{"unfit", "second"}));
}

TEST_F(Patches, OfSomebodyElseAreRefused) {
  auto changed = Signed("first");
  // Turning one bit of the content leaves the signature as it was, so the two no longer match.
  changed.back() ^= 1;
  ExpectError(fmt::format("{} is not signed by the publisher", mainPatch));
  Start(changed, Signed("second"));
  EXPECT_EQ(applied, Names{"second"});

  // One text is shorter than the 64 bytes of a signature, the other long enough but not signed.
  for (const std::string& bytes : {changed, std::string("short"), std::string(100, 'x')}) {
    ExpectError("is not signed by the publisher");
    EXPECT_FALSE(InjectFixManager::LoadPatchBytes(1, bytes));
  }
  EXPECT_TRUE(InjectFixManager::LoadPatchBytes(1, Signed("pushed")));
  EXPECT_EQ(applied, (Names{"second", "pushed"}));
}

TEST_F(Patches, AreLeftAloneByABuildThatCannotBePatched) {
  // An empty hook is how a build without patching looks. Even a well signed patch is then turned
  // down.
  TheHotPatch().apply = {};
  Start(Signed("first"), Signed("second"));
  EXPECT_FALSE(InjectFixManager::LoadPatchBytes(1, Signed("pushed")));
  EXPECT_EQ(applied, Names{});
}
