#include "startup/patches/SignedBytes.h"

#include "engine/device/Signature.h"
#include "framework/config/ConfigureTool.h"
#include "network/transport/HexUtil.h"

std::optional<std::string_view> SignedBytes(std::string_view file) {
  constexpr size_t signatureSize = 64;
  if (file.size() < signatureSize) return std::nullopt;
  const auto signature = file.substr(0, signatureSize), bytes = file.substr(signatureSize);
  const auto key = HexUtil::toByteArray(ConfigureTool::GetData("PublisherKey"));
  return IsSignedBy(key, bytes, signature) ? std::optional(bytes) : std::nullopt;
}
