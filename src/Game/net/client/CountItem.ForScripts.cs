namespace ClientNet.Network;

public sealed partial class PacketCountInfo
{
    public sealed partial class CountItem
    {
        public ushort PacketID => id;

        /// <summary>Packets a second in the last stretch that is over, and packets so far in this one.</summary>
        public long LastSecSendTimes { get; private set; }

        public long LastSecRecvTimes { get; private set; }

        public long LastSecRecvCount { get; private set; }

        public bool IsValid() => id != 0;

        public void Disconnect()
        {
            LastSendSize = SendSize;
            LastRecvSize = RecvSize;
            SendSize = 0;
            RecvSize = 0;
        }

        internal void CountReceived(int size)
        {
            if (TimeAPI.GetTime() - periodStart < LastSecArg)
            {
                LastSecRecvCount++;
            }
            else
            {
                LastSecRecvTimes = LastSecRecvCount / LastSecArg;
                LastSecRecvCount = 1;
            }

            RecvTimes++;
            RecvSize += size;
        }
    }
}
