#include "ui/frame_pace.h"

#include <algorithm>
#include <iterator>

namespace {

constexpr int framesToJudge = 40;
constexpr double tooLong = 22; // milliseconds. A display holds a frame back for up to 17, which costs nothing
constexpr qreal steps[] = {1, .75, .5};

} // namespace

void FramePace::SetWindow(QQuickWindow* watched)
{
    window = watched;
    connect(
        window, &QQuickWindow::beforeRendering, this, [this] { frame.start(); }, Qt::DirectConnection);
    connect(
        window, &QQuickWindow::frameSwapped, this,
        [this] {
            sum += double(frame.nsecsElapsed()) / 1e6;
            if (++count < framesToJudge)
                return;
            const double average = sum / count;
            sum = count = 0;
            QMetaObject::invokeMethod(
                this, [this, average] { Judge(average); }, Qt::QueuedConnection);
        },
        Qt::DirectConnection);
}

void FramePace::Judge(double average)
{
    const auto now = std::ranges::find(steps, ease);
    if (average < tooLong || now + 1 == std::end(steps))
        return;
    ease = now[1];
    Q_EMIT easeChanged();
}
