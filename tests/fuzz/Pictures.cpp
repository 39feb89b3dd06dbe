/*
 * Feeds arbitrary bytes to the picture reader, starting from one valid PNG and one JPEG.
 */
#include "engine/device/Jpeg.h"
#include "engine/device/Picture.h"
#include "fuzz/FuzzedReader.h"

// Of other players, and of downloaded resources.
static FuzzedReader pictures([](std::string_view bytes) { (void)ReadPicture(bytes); },
                             [] {
                               // 3 by 2 pixels of four bytes each make 24.
                               const Picture picture{3, 2, std::vector<uint8_t>(24, 99)};
                               return Samples{Png(picture), Jpeg(picture, 80)};
                             });
