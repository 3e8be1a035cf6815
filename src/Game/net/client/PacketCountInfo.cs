/*
 * Keeps one CountItem for each packet id below MAX_PACKET_ID, so that an id is also the index of
 * its counters. PacketPool looks up the item by the packet's id and passes the size in bytes to
 * CountSent, which adds to the running totals and to the count of the current period. ToString
 * sums the items anew at each call.
 */
namespace ClientNet.Network;

/// <summary>Counts the packets that were sent and received, and their bytes, by the kind of packet.</summary>
public sealed partial class PacketCountInfo
{
    public CountItem[] Packets { get; } = [.. Enumerable.Range(0, NetDefine.MAX_PACKET_ID).Select(static id => new CountItem((ushort)id))];

    /// <summary>Seconds over which packets are counted for their rate.</summary>
    public static uint LastSecArg => 2;

    /// <summary>
    /// An id of MAX_PACKET_ID or more throws. Packets made by PacketPool stay below it, since the
    /// pool registers none beyond.
    /// </summary>
    public CountItem GetItem(ushort packID) => Packets[packID];

    [ForScripts]
    public bool IsValid() => true;

    /// <summary>Called when a connection ends: its bytes become those of the last connection.</summary>
    [ForScripts]
    public void Disconnect()
    {
        foreach (var item in Packets)
            item.Disconnect();
    }

    public override string ToString() =>
        $"send:{Packets.Sum(static p => p.SendSize)} recv:{Packets.Sum(static p => p.RecvSize)} "
        + $"last send:{Packets.Sum(static p => p.LastSendSize)} last recv:{Packets.Sum(static p => p.LastRecvSize)}";

    public sealed partial class CountItem(ushort id)
    {
        private uint periodStart;

        public long LastSecSendCount { get; private set; }

        public long SendTimes { get; private set; }

        public long SendSize { get; private set; }

        public long RecvTimes { get; private set; }

        public long RecvSize { get; private set; }

        public long LastSendSize { get; private set; }

        public long LastRecvSize { get; private set; }

        public override string ToString() =>
            SendSize < 1 && RecvSize < 1
                ? ""
                : $"PackID:{id} SendTimes:{SendTimes} SendSize:{SendSize} RecvTimes:{RecvTimes} RecvSize:{RecvSize}";

        internal void CountSent(int size)
        {
            var now = TimeAPI.GetTime();
            // The subtraction is unsigned, so a clock that was set back also begins a new period.
            // After 7 packets since second 100, one at second 102 stores 7 / 2 = 3 as the rate and
            // counts as the first of the new period.
            if (now - periodStart < LastSecArg)
            {
                LastSecSendCount++;
            }
            else
            {
                LastSecSendTimes = LastSecSendCount / LastSecArg;
                LastSecSendCount = 1;
                periodStart = now;
            }

            SendTimes++;
            SendSize += size;
        }
    }
}
