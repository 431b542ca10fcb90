#include "media/FilmPicture.h"

#include <QVideoFrame>

#include <algorithm>
#include <optional>

namespace {

/// Brightness of each pixel, and two colours for each pair of them.
struct Planes
{
    int colourStep;    ///< values from one pair to the next
    int rowsOfColours; ///< that share their colours
    const uchar *blue, *red;
    int colourStride;
};

std::optional<Planes> planesOf(const QVideoFrame &frame)
{
    const auto separate = [&frame](int blue, int red, int rows) {
        return Planes{1, rows, frame.bits(blue), frame.bits(red), frame.bytesPerLine(blue)};
    };
    switch (frame.pixelFormat()) {
    case QVideoFrameFormat::Format_YUV420P:
    case QVideoFrameFormat::Format_YUV420P10:
        return separate(1, 2, 2);
    case QVideoFrameFormat::Format_YV12:
        return separate(2, 1, 2);
    case QVideoFrameFormat::Format_YUV422P:
        return separate(1, 2, 1);
    case QVideoFrameFormat::Format_NV12:
        return Planes{2, 2, frame.bits(1), frame.bits(1) + 1, frame.bytesPerLine(1)};
    default:
        return {};
    }
}

/// How much of both colours is in red, green and blue, in parts of 1024.
struct Mix
{
    int redOfRed, greenOfRed, greenOfBlue, blueOfBlue;
};
constexpr Mix television{1634, 832, 401, 2066};
constexpr Mix highDefinition{1836, 546, 218, 2163};
constexpr int televisionHeight = 576;

/// Phones film with ten bits in two bytes; eight are enough here.
template<class Value>
int valueAt(const uchar *row, int index)
{
    return reinterpret_cast<const Value *>(row)[index] >> (sizeof(Value) == 2 ? 2 : 0);
}

template<class Value>
QImage mixed(const QVideoFrame &frame, const Planes &planes)
{
    const Mix &mix = frame.height() > televisionHeight ? highDefinition : television;
    QImage picture(frame.size(), QImage::Format_RGB32);
    const auto part = [](int value) { return std::clamp(value >> 10, 0, 255); };
    for (int y = 0; y < picture.height(); ++y) {
        const uchar *bright = frame.bits(0) + qsizetype(y) * frame.bytesPerLine(0);
        const int colours = y / planes.rowsOfColours * planes.colourStride;
        auto *row = reinterpret_cast<QRgb *>(picture.scanLine(y));
        for (int x = 0; x < picture.width(); ++x) {
            const int light = (valueAt<Value>(bright, x) - 16) * 1192;
            const int blue = valueAt<Value>(planes.blue + colours, x / 2 * planes.colourStep) - 128;
            const int red = valueAt<Value>(planes.red + colours, x / 2 * planes.colourStep) - 128;
            row[x] = qRgb(part(light + mix.redOfRed * red),
                          part(light - mix.greenOfRed * red - mix.greenOfBlue * blue),
                          part(light + mix.blueOfBlue * blue));
        }
    }
    return picture;
}

/// Newer versions of Qt know the turn too, and have done it here.
template<class Frame>
QImage mixedByQt(const Frame &frame, const QTransform &turn)
{
    if constexpr (requires { frame.rotation(); })
        return frame.toImage();
    return frame.toImage().transformed(turn);
}

} // namespace

QImage filmPicture(QVideoFrame frame, int turn)
{
    if (!frame.map(QVideoFrame::ReadOnly))
        return {};
    const std::optional<Planes> planes = planesOf(frame);
    const auto mix =
        frame.pixelFormat() == QVideoFrameFormat::Format_YUV420P10 ? mixed<quint16> : mixed<uchar>;
    const QImage picture = planes ? mix(frame, *planes) : QImage();
    frame.unmap();
    const QTransform upright = QTransform().rotate(turn);
    return planes ? picture.transformed(upright) : mixedByQt(frame, upright);
}
