#include <SDL2/SDL_mixer.h>

#include "builder/Sounds.h"
#include "device/DeviceTest.h"
#include "device/Sound.h"

struct SoundsTest : DeviceTest {};

// The encoder's own silence at both ends would delay each effect and be a hole in each loop.
TEST_F(SoundsTest, ASoundIsDecodedToItsExactLength) {
  pugi::xml_document source;
  source.load_string(R"(<sounds><sound id="203" res="loop" length="0.5"><noise length="0.5"/></sound></sounds>)");
  Output output(root);
  addSounds(output, source.document_element());
  output.finish();

  setenv("SDL_AUDIODRIVER", "dummy", 1);
  Sound device;
  Mix_Chunk* decoded = Mix_LoadWAV((root + "/mp3/matchEffect/loop.mp3").c_str());
  ASSERT_TRUE(decoded) << Mix_GetError();
  constexpr unsigned bytesPerSecond = 44100 * 2 * 2;
  EXPECT_EQ(decoded->alen, bytesPerSecond / 2);
  Mix_FreeChunk(decoded);
}
