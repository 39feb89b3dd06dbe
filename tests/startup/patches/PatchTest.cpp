#include <openssl/evp.h>

#include "engine/device/Digest.h"
#include "engine/device/HotPatch.h"
#include "framework/core/Singleton_Enjin.h"
#include "framework/log_config/ConfigureTool.h"
#include "kit/game/GivenAssets.h"
#include "kit/Play.h"
#include "startup/assets/Resources.h"
#include "startup/patches/InjectFixManager.h"
#include "startup/patches/InjectFixTools.h"

namespace {
constexpr const char *mainPatch = "DLLRes/Assembly-Plano_patch", *firstPatch = "DLLRes/Assembly-Plano-firstpass_patch";

struct Patches : Play {
  const std::unique_ptr<EVP_PKEY, void (*)(EVP_PKEY*)> key{EVP_PKEY_Q_keygen(nullptr, nullptr, "ED25519"),
                                                           EVP_PKEY_free};
  Resources resources;
  std::vector<std::string> applied;

  void SetUp() override {
    std::string publicKey(32, '\0');
    size_t size = publicKey.size();
    EVP_PKEY_get_raw_public_key(key.get(), reinterpret_cast<unsigned char*>(publicKey.data()), &size);
    ConfigureTool::LoadText(fmt::format("Platform = 1\nAppVersion = 1.0.0.0\nPublisherKey = {}", Hex(publicKey)));
    TheHotPatch().apply = [this](std::string_view patch) {
      applied.emplace_back(patch);
      if (patch == "unfit") throw InvalidOperation("it does not fit");
    };
  }
  std::string Signed(std::string_view bytes) const {
    std::string signature(64, '\0');
    size_t size = signature.size();
    const std::unique_ptr<EVP_MD_CTX, void (*)(EVP_MD_CTX*)> context(EVP_MD_CTX_new(), EVP_MD_CTX_free);
    EVP_DigestSignInit(context.get(), nullptr, nullptr, nullptr, key.get());
    EVP_DigestSign(context.get(), reinterpret_cast<unsigned char*>(signature.data()), &size,
                   reinterpret_cast<const unsigned char*>(bytes.data()), bytes.size());
    return signature + std::string(bytes);
  }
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
  changed.back() ^= 1;
  ExpectError(fmt::format("{} is not signed by the publisher", mainPatch));
  Start(changed, Signed("second"));
  EXPECT_EQ(applied, Names{"second"});

  for (const std::string& bytes : {changed, std::string("short"), std::string(100, 'x')}) {
    ExpectError("is not signed by the publisher");
    EXPECT_FALSE(InjectFixManager::LoadPatchBytes(1, bytes));
  }
  EXPECT_TRUE(InjectFixManager::LoadPatchBytes(1, Signed("pushed")));
  EXPECT_EQ(applied, (Names{"second", "pushed"}));
}

TEST_F(Patches, AreLeftAloneByABuildThatCannotBePatched) {
  TheHotPatch().apply = {};
  Start(Signed("first"), Signed("second"));
  EXPECT_FALSE(InjectFixManager::LoadPatchBytes(1, Signed("pushed")));
  EXPECT_EQ(applied, Names{});
}
