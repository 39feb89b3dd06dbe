#pragma once
#include "base/maths/Vectors.h"

enum class Platform { Android, Ios, Windows, Editor };
enum class NetworkKind { None, Mobile, Local };  // unreachable, through a carrier, through a local network

// What the game may know about the machine that it runs on. These defaults are the device of the tests.
struct Device {
  Platform platform = Platform::Android;
  std::string model = "Desktop", name = "Desktop", system = "Linux", id = "device";
  std::string language = "en";  // of the system, two letters

  std::string processor = "x86_64";
  int processors = 4, processorMhz = 2000, memory = 8192;  // MB

  std::string graphics = "Software", graphicsApi = "OpenGLES3";
  int graphicsMemory = 1024, shaderLevel = 45, graphicsTier = 3, renderTargets = 8;
  bool drawsOnOwnThread = false;
  std::set<std::string, std::less<>> textureFormats = {"RGBA32", "ASTC_4x4", "ETC2_RGBA8"};

  float battery = 1;  // 0 to 1
  bool charging = true;
  NetworkKind network = NetworkKind::Local;
  Vec3 acceleration;

  static Device ThisMachine();
  void ReadBatteryAndNetwork();
};

Device& TheDevice();
void WatchDevice();  // from here on battery and network are read anew every ten seconds

// Stays the same for as long as the system is installed.
std::string MachineId();
