#include "room_server.h"

#include "online/network/messages.h"
#include "online/network/remote_link.h"
#include "online/realtime/device.h"
#include "platform/qt/hostile_network.h"
#include "platform/qt/qt_web_socket.h"
#include "platform/qt/room_server.h"
#include "play/agreement.h"
#include "play/captain.h"

#include <QCoreApplication>

namespace {

/// A server with real sockets. Its time, and that of all who come, passes frame by frame, as fast as the machine can.
struct Harbour {
    Harbour() { server.Listen(QHostAddress::LocalHost, 0); }

    void Frame()
    {
        now += HeadlessGame::frame;
        if (now >= nextUpdate) {
            server.Update();
            nextUpdate = now + 1;
        }
        QCoreApplication::processEvents();
    }

    double now = 1000;
    double nextUpdate = now;
    std::function<double()> clock = [this] { return now; };
    RoomServer server{clock};
};

/// A captain with a network of his own.
struct Sailor {
    Sailor(Harbour& harbour, std::uint32_t seed)
        : network(harbour.server.Port(), harbour.clock),
          captain(realtime::LinkTo({"ws://127.0.0.1:" + std::to_string(network.Port()), "key " + std::to_string(seed)},
                                   std::make_unique<QtWebSocket>(), harbour.clock),
                  seed)
    {
        captain.app.photonConfigs.fakeOnlineTimeSpanPerSecond = PhotonConfigs::waitForAPerson;
    }

    void Frame()
    {
        network.Update();
        captain.Act();
        captain.Frame();
    }

    bool IsDone() { return captain.app.game.Has<Winner>() || captain.app.game.Has<Loser>(); }

    HostileNetwork network;
    Captain captain;
};

TEST(RoomServerTest, TwoGamesPlayAWholeMatch)
{
    for (const std::uint32_t seed : {1, 2, 3}) {
        SCOPED_TRACE(seed);
        Harbour harbour;
        Sailor one(harbour, seed), two(harbour, seed + 1000);
        one.network.delay = 0.03;
        two.network.delay = 0.1 * seed;
        one.captain.Search();
        two.captain.Search();
        for (const double start = harbour.now; !(one.IsDone() && two.IsDone()) && harbour.now < start + 1200;) {
            harbour.Frame();
            one.Frame();
            two.Frame();
        }
        EXPECT_FALSE(one.captain.app.realtime.IsOffline());
        ExpectAgreement(one.captain.app.game, two.captain.app.game);
    }
}

} // namespace
