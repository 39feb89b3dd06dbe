#include "engine/device/Device.h"

#include <ifaddrs.h>
#include <net/if.h>
#include <sys/sysinfo.h>
#include <sys/utsname.h>
#include <unistd.h>

#include "base/Clock.h"
#include "base/The.h"
#include "engine/device/Digest.h"
#include "engine/nodes/Engine.h"

namespace fs = std::filesystem;

namespace {
std::string FirstLine(const fs::path& file) {
  std::string line;
  std::getline(std::ifstream(file), line);
  return line;
}

// "model name	: Some Processor" of /proc/cpuinfo
std::string ProcessorFact(std::string_view name) {
  std::ifstream facts("/proc/cpuinfo");
  for (std::string line; std::getline(facts, line);) {
    const size_t colon = line.find(": ");
    if (line.starts_with(name) && colon != std::string::npos) return line.substr(colon + 2);
  }
  return "";
}

std::string SystemName() {
  std::ifstream facts("/etc/os-release");
  constexpr std::string_view wanted = "PRETTY_NAME=\"";
  for (std::string line; std::getline(facts, line);) {
    if (line.starts_with(wanted)) return line.substr(wanted.size(), line.size() - wanted.size() - 1);
  }
  return "Linux";
}

std::string Language() {
  for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
    const char* value = std::getenv(variable);
    if (value && std::isalpha(value[0]) && std::isalpha(value[1]) && !std::isalpha(value[2])) {
      return std::string(value, 2);
    }
  }
  return "en";
}

bool IsOnline() {
  ifaddrs* all = nullptr;
  if (getifaddrs(&all) != 0) return false;
  const std::unique_ptr<ifaddrs, void (*)(ifaddrs*)> end(all, freeifaddrs);
  for (const ifaddrs* one = all; one; one = one->ifa_next) {
    const bool running = (one->ifa_flags & IFF_RUNNING) && !(one->ifa_flags & IFF_LOOPBACK);
    if (running && one->ifa_addr && one->ifa_addr->sa_family != AF_PACKET) return true;
  }
  return false;
}
}

Device& TheDevice() {
  struct One {
    Device device = Device::ThisMachine();
  };
  return The<One>().device;
}

void WatchDevice() {
  constexpr double interval = 10;
  TheEngine().At(Step::HandOver).Add([next = TheClock().Real() + interval]() mutable {
    if (TheClock().Real() < next) return;
    next = TheClock().Real() + interval;
    TheDevice().ReadBatteryAndNetwork();
  });
}

std::string MachineId() {
  static const std::string id = [] {
    std::string known = FirstLine("/etc/machine-id");
    if (known.empty()) known = FirstLine("/var/lib/dbus/machine-id");
    if (known.empty()) known = FirstLine("/proc/sys/kernel/hostname");
    return Hex(Sha256("sea-adventure " + known)).substr(0, 32);  // the plain id is the system's own secret
  }();
  return id;
}

Device Device::ThisMachine() {
  Device device;
  if (const std::string model = FirstLine("/sys/class/dmi/id/product_name"); !model.empty()) device.model = model;
  if (utsname facts; uname(&facts) == 0) {
    device.name = facts.nodename;
    device.processor = facts.machine;
  }
  if (const std::string name = ProcessorFact("model name"); !name.empty()) device.processor = name;
  device.processorMhz = std::atoi(ProcessorFact("cpu MHz").c_str());
  device.processors = static_cast<int>(std::max(1u, std::thread::hardware_concurrency()));
  if (struct sysinfo facts; sysinfo(&facts) == 0) device.memory = facts.totalram * facts.mem_unit >> 20;
  device.system = SystemName();
  device.language = Language();
  device.id = MachineId();
  device.ReadBatteryAndNetwork();
  return device;
}

void Device::ReadBatteryAndNetwork() {
  std::error_code error;
  for (const auto& supply : fs::directory_iterator("/sys/class/power_supply", error)) {
    if (FirstLine(supply.path() / "type") != "Battery") continue;
    battery = std::clamp(std::atoi(FirstLine(supply.path() / "capacity").c_str()) / 100.f, 0.f, 1.f);
    charging = FirstLine(supply.path() / "status") != "Discharging";
  }
  network = IsOnline() ? NetworkKind::Local : NetworkKind::None;
}
