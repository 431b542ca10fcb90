#include "network/Services.h"

#include <algorithm>

namespace {

using enum Service;
using enum ChannelRule;

constexpr int noLimit = 65536;

// clang-format off
constexpr ServiceRule rules[] = {
    {Display, Moves, 1024, NoBroadcasts | Enciphered | Cleaned | Lasting, u"ａ）①表示部（６７１１）", u"37"},
    {Monitor, Moves, 1024, Enciphered, u"ｂ）②モニター部（６７１２）", u"38"},
    {DisplayCorrection, Moves, 1024, PeersOnly | Enciphered | Cleaned | Lasting, u"ｃ）修正通信（６７１３）", u"39"},
    {CharKaraoke, Moves, 256, PeersOnly | Enciphered, u"ｓ）文字カラオケ(6716)", u"karaoke4"},
    {PaletteLink, Moves, 1024, PeersOnly | Enciphered | Cleaned, u"ｖ）同期(6717)", u"kakunin5"},
    {MemberSearch, Moves, 256, PeersOnly | Lasting, u"★ｆ）⑥Ｍ探索（６７１８）", u"50"},
    {Partner, Moves, 256, PeersOnly | Lasting, u"ｄ）⑧Ｐ通信（６７１９）", u"40"},
    {TemplateRollLink, Moves, 256, PeersOnly | StartsClosed, u"ｍ）ロール連動（６７２０）", u"temp6"},
    {EightMonitor, Moves, 1024, Enciphered, u"ｇ）③８人モニター（６７２１）", u"67"},
    {BroadcastSearch, Moves, 256, PeersOnly | Lasting, u"●ｈ）⑦ＢＣ探索（６７２２）", u"68"},
    {Undo, Moves, 256, PeersOnly | NoBroadcasts | Lasting, u"ｉ）④Ｕｎｄｏ（６７２３）", u"87"},
    {Leave, Moves, 256, PeersOnly | Lasting, u"ｊ）⑨離脱（６７２４）", u"88"},
    {Contact, Moves, 1024, PeersOnly | NoBroadcasts | Enciphered | Lasting, u"ｏ）⑤連絡用（６７２７）", u"renraku3"},
    {Karaoke, Moves, 256, PeersOnly | Enciphered, u"ｒ）カラオケ（６７２８）", u"karaoke3"},
    {Palette, MovesOnAll, 1024, PeersOnly | Enciphered | Cleaned | Lasting, u"ｔ）修正Ｗ（６７３０）", u"kakunin3"},
    {Telop, Moves, 1024, PeersOnly | Enciphered, u"ｑ）お知らせ（６７３１）", u"oshirase3"},
    {PaletteMonitor, Moves, 1024, PeersOnly | Enciphered | Cleaned, u"ｕ）モニター（６７３２）", u"kakunin4"},
    {Slide, Moves, 2048, PeersOnly | Enciphered, u"ｘ）スライド前ロール（６７３３）", u"slide_mae_qb2"},
    {TemplateMonitorLower, Moves, 1024, PeersOnly | Enciphered, u"ｋ）モニター(下）（６７３４）", u"temp4"},
    {TemplateMonitorUpper, Moves, 1024, PeersOnly | Enciphered, u"ｌ）モニター(上）（６７３５）", u"temp5"},
    {Ruby, Moves, 1024, PeersOnly | NoBroadcasts | Enciphered | Lasting, u"ｎ）ルビ送信（６７３６）", u"sub_input3"},
    {Pad, Moves, 256, PeersOnly, u"ｐ）手書き（６７３７）", u"pad2"},
    {Inquiry, KeepsPort, 1024, PeersOnly | Lasting},
    {BridgedMonitorRows, KeepsPort, 1024, PeersOnly},
    {Correction, Moves, 1024, PeersOnly | NoBroadcasts | Enciphered | Lasting, u"ｗ）訂正送信（６７３９）", u"teisei3"},
    {PreRoll, Moves, noLimit, PeersOnly, u"ｅ）原稿前ロール（６７４０）", u"49"},
    {BridgeDisplay, Closes, 1024, PeersOnly | Enciphered | Cleaned | Lasting, u"", u"", Display},
    {BridgeMonitor, Closes, 1024, PeersOnly | Enciphered, u"", u"", Monitor},
    {BridgeEightMonitor, Closes, 1024, PeersOnly | Enciphered, u"", u"", EightMonitor},
    {BridgeUndo, Closes, 1024, PeersOnly | Lasting, u"", u"", Undo},
    {BridgeContact, Closes, 1024, PeersOnly | Enciphered | Lasting, u"", u"", Contact},
    {BridgeMemberSearch, Closes, noLimit, PeersOnly | Lasting, u"", u"", MemberSearch},
    {BridgeBroadcastSearch, Closes, noLimit, PeersOnly | Lasting, u"", u"", BroadcastSearch},
    {BridgePartner, Closes, noLimit, PeersOnly | Lasting, u"", u"", Partner},
    {BridgeLeave, Closes, noLimit, PeersOnly | StartsClosed | Lasting, u"", u"", Leave},
    {BridgeMonitorRows, Closes, 1024, PeersOnly, u"", u"", BridgedMonitorRows},
    {EchoBack, Untouched, 2048, PeersOnly | Enciphered},
    {BridgeDisplayCorrection, Closes, 1024, PeersOnly | Enciphered | Cleaned | Lasting | StartsClosed, u"", u"", DisplayCorrection},
    {BridgeCorrection, Closes, 1024, PeersOnly | Enciphered | Lasting | StartsClosed, u"", u"", Correction},
    {BridgeRuby, Closes, 1024, PeersOnly | Enciphered | Lasting | StartsClosed, u"", u"", Ruby},
    {BridgeInquiry, Untouched, 1024, PeersOnly | Lasting, u"", u"", Inquiry},
};
// clang-format on

} // namespace

std::span<const ServiceRule> allServices()
{
    return rules;
}

const ServiceRule &ruleOf(Service service)
{
    return *std::find_if(std::begin(rules), std::end(rules),
                         [service](const ServiceRule &rule) { return rule.service == service; });
}

Service bridgeSideOf(Service lanService)
{
    const auto side = std::find_if(std::begin(rules), std::end(rules), [lanService](const ServiceRule &rule) {
        return rule.answersTo == lanService && rule.isBridgeSide();
    });
    return side == std::end(rules) ? lanService : side->service;
}

quint16 portOf(Service service, int channel)
{
    const ChannelRule rule = ruleOf(service).channelRule;
    const bool moves = rule == ChannelRule::Moves || rule == ChannelRule::MovesOnAll;
    return designPort(service) + (moves ? 100 * channel : 0);
}

Service serviceAt(quint16 port)
{
    constexpr int firstPort = 6700;
    return Service(firstPort + (port - firstPort) % 100);
}
