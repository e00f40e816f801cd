#include "builder/Sounds.h"

#include <lame/lame.h>

#include <sstream>

#include "builder/Synth.h"

namespace {

constexpr const char* soundForm = "2 ";  // raise it when sounds of the same sources must be made again

Bytes mp3(const Samples& samples) {
  lame_t lame = lame_init();
  lame_set_in_samplerate(lame, Samples::rate);
  lame_set_num_channels(lame, 2);
  lame_set_VBR(lame, vbr_default);
  lame_set_VBR_quality(lame, 5);
  if (lame_init_params(lame) < 0) throw std::runtime_error("the MP3 encoder doesn't start");
  Bytes bytes(samples.left.size() * 5 / 4 + 7200 + 8192);
  int written = lame_encode_buffer_ieee_float(lame, samples.left.data(), samples.right.data(), int(samples.left.size()),
                                              bytes.data(), int(bytes.size()));
  if (written >= 0) written += lame_encode_flush(lame, bytes.data() + written, int(bytes.size()) - written);
  // The first frame was left blank for this: it tells a decoder how much of both ends is the encoder's own silence.
  lame_get_lametag_frame(lame, bytes.data(), bytes.size());
  lame_close(lame);
  if (written <= 0) throw std::runtime_error("the MP3 encoder failed");
  bytes.resize(size_t(written));
  return bytes;
}

std::string textOf(pugi::xml_node node) {
  std::ostringstream text;
  node.print(text, "", pugi::format_raw);
  return text.str();
}

}  // namespace

void addSounds(Output& output, pugi::xml_node sounds) {
  for (pugi::xml_node sound : sounds.children("sound")) {
    const int id = sound.attribute("id").as_int();
    const char* folder = id < 200 ? "background/" : id < 300 ? "matchEffect/" : "comment/";
    const std::string text = textOf(sound);
    output.add("mp3/" + (folder + std::string(sound.attribute("res").value())) + ".mp3", soundForm + text, [text] {
      pugi::xml_document own;
      own.load_string(text.c_str());
      return mp3(synthesize(own.document_element()));
    });
  }
}
