/*
 * Decodes PNG and JPEG pictures into RGBA pixels and encodes such pixels as PNG. `decode` chooses
 * the library by the first bytes, and both ways pass through `resize`, which checks the size
 * before memory is taken for the pixels. Pixels hold colours multiplied by alpha while PNG stores
 * them plain, so decoding a PNG multiplies and encoding divides again.
 */
#include "codec/Picture.h"

#include <jpeglib.h>
#include <png.h>

#include <csetjmp>

#include "base/FormatError.h"

namespace {

void resize(Pixels& pixels, size_t width, size_t height) {
  // The limit also bounds the product below: at most 4096 * 4096 * 4 bytes, or 64 MiB.
  if (!width || !height || width > 4096 || height > 4096) throw FormatError("a picture of no usable size");
  pixels.width = width;
  pixels.height = height;
  pixels.rgba.resize(width * height * 4);
}

Pixels decodePng(std::span<const uint8_t> file) {
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  std::unique_ptr<png_image, void (*)(png_image*)> end(&image, png_image_free);
  if (!png_image_begin_read_from_memory(&image, file.data(), file.size())) throw FormatError(image.message);
  // Set after the header is read, which fills in the file's own format; libpng then converts grey
  // or palette pictures to this one.
  image.format = PNG_FORMAT_RGBA;
  Pixels pixels;
  resize(pixels, image.width, image.height);
  if (!png_image_finish_read(&image, nullptr, pixels.rgba.data(), 0, nullptr)) throw FormatError(image.message);
  // Adding 127 rounds to the nearest: colour 200 at alpha 128 becomes 100.
  for (size_t i = 0; i < pixels.rgba.size(); i += 4)
    for (size_t c = i; c < i + 3; c++) pixels.rgba[c] = (pixels.rgba[c] * pixels.rgba[i + 3] + 127) / 255;
  return pixels;
}

// Lives in `decodeJpeg`, outside the frame that longjmp returns to, so its destructor runs when
// the exception passes. The zeroed `info` lets it run even if creation failed.
struct Jpeg {
  jpeg_decompress_struct info{};
  jpeg_error_mgr errors{};
  jpeg_progress_mgr progress{};
  std::jmp_buf failed;
  char message[JMSG_LENGTH_MAX] = "";
  ~Jpeg() { jpeg_destroy_decompress(&info); }
};

// The library calls this where it can't go on, and it must not return. Between setjmp and here lie only frames without
// destructors.
[[noreturn]] void failJpeg(j_common_ptr info) {
  auto jpeg = static_cast<Jpeg*>(info->client_data);
  info->err->format_message(info, jpeg->message);
  std::longjmp(jpeg->failed, 1);
}

// A small file can ask for the whole picture to be gone over again and again.
void watchScans(j_common_ptr info) {
  if (reinterpret_cast<j_decompress_ptr>(info)->input_scan_number > 50) failJpeg(info);
}

void readJpeg(std::span<const uint8_t> file, Jpeg& jpeg, Pixels& pixels) {
  // `failJpeg` comes back here, so the exception starts in C++ code and needn't pass through the
  // library's C frames.
  if (setjmp(jpeg.failed)) throw FormatError(jpeg.message);
  jpeg.info.err = jpeg_std_error(&jpeg.errors);
  jpeg.errors.error_exit = failJpeg;
  jpeg.errors.output_message = [](j_common_ptr) {};
  jpeg.info.client_data = &jpeg;
  jpeg_create_decompress(&jpeg.info);
  // Creating the decompressor clears `info` except for `err` and `client_data`. Those two are thus
  // set before it, as it can fail itself, and the progress hook after it.
  jpeg.progress.progress_monitor = watchScans;
  jpeg.info.progress = &jpeg.progress;
  jpeg_mem_src(&jpeg.info, file.data(), file.size());
  jpeg_read_header(&jpeg.info, TRUE);
  resize(pixels, jpeg.info.image_width, jpeg.info.image_height);
  // Reading the header chooses a default, so this must come after it. Alpha is filled with 255,
  // which leaves nothing to multiply.
  jpeg.info.out_color_space = JCS_EXT_RGBA;
  jpeg_start_decompress(&jpeg.info);
  while (jpeg.info.output_scanline < jpeg.info.output_height) {
    JSAMPROW row = &pixels.rgba[jpeg.info.output_scanline * size_t(pixels.width) * 4];
    jpeg_read_scanlines(&jpeg.info, &row, 1);
  }
}

Pixels decodeJpeg(std::span<const uint8_t> file) {
  Jpeg jpeg;
  Pixels pixels;
  readJpeg(file, jpeg, pixels);
  return pixels;
}

}  // namespace

Pixels picture::decode(std::span<const uint8_t> file) {
  if (file.size() > 2 && file[0] == 0xFF && file[1] == 0xD8) return decodeJpeg(file);
  return decodePng(file);
}

Bytes picture::encodePng(const Pixels& pixels) {
  // Rounding loses a little: 100 at alpha 128 comes back as 199, not 200. Pixels with alpha 0 stay
  // as they are, and `min` catches a colour larger than its alpha.
  Bytes plain = pixels.rgba;  // not multiplied by alpha
  for (size_t i = 0; i < plain.size(); i += 4)
    if (int alpha = plain[i + 3])
      for (size_t c = i; c < i + 3; c++) plain[c] = std::min(255, (plain[c] * 255 + alpha / 2) / alpha);
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  image.width = pixels.width;
  image.height = pixels.height;
  image.format = PNG_FORMAT_RGBA;
  // An upper bound, so that one pass is enough; writing then sets `size` to the real length.
  png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(image);
  Bytes file(size);
  if (!png_image_write_to_memory(&image, file.data(), &size, 0, plain.data(), 0, nullptr))
    throw std::invalid_argument(image.message);
  file.resize(size);
  return file;
}
