#pragma once
#include "platform/sdk/ChannelSdk.h"

// Stands in for the photo library of a phone, where whoever picks a photo gets the next view of the sea, and for the
// customer service.
class SampleChannel : public ChannelSdk {
 public:
  void CallPlugin(const std::string& plugin, const std::string& function, const SdkMap& arguments) override;

 private:
  int next = 0;
};
