#include "network/PunchStatus.h"

#include <QStringList>

namespace {

struct Column
{
    Service service;
    QChar number;
    QStringView name;
};

constexpr Column columns[] = {
    {Service::Display, u'①', u"表示部"},
    {Service::Monitor, u'②', u"モニタ"},
    {Service::EightMonitor, u'③', u"８人"},
    {Service::Undo, u'④', u"Undo"},
    {Service::Contact, u'⑤', u"連絡窓"},
    {Service::MemberSearch, u'⑥', u"Ｍ探索"},
    {Service::BroadcastSearch, u'⑦', u"BC探索"},
    {Service::Partner, u'⑧', u"Ｐ通信"},
    {Service::Leave, u'⑨', u"離脱"},
    {Service::Inquiry, u'⑩', u"遠隔操作"},
    {Service::EchoBack, u'⑪', u"ｴｺｰﾊﾞｯｸ"},
};

} // namespace

void PunchStatus::wait(int slot, Service service)
{
    cells(slot)[service] = State::Waiting;
}

void PunchStatus::takePunch(int slot, Service service)
{
    const auto cell = cells(slot).find(service);
    if (cell != cells(slot).end() && cell->second == State::Waiting)
        cell->second = State::Punched;
}

void PunchStatus::takeAnswer(int slot, Service service)
{
    cells(slot)[service] = State::Answered;
}

QString PunchStatus::row(int slot) const
{
    const std::map<Service, State> &cells = rows.at(slot - 1);
    QStringList texts;
    for (const Column &column : columns) {
        const auto cell = cells.find(column.service);
        if (cell == cells.end())
            continue;
        const QChar mark = cell->second == State::Waiting   ? u'●'
                           : cell->second == State::Punched ? u'▲'
                                                            : column.number;
        texts.append(mark + column.name.toString());
    }
    return texts.join(u' ');
}
