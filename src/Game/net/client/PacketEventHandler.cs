namespace ClientNet.Network;

/// <summary>Deals with a packet, or with an event of the connection, which may have none. 0 is the usual answer.</summary>
public delegate int PacketEventHandler(uint eventID, Packet? packet, Args? args);

/// <summary>Hears each step of a connection.</summary>
public delegate int LogStepFunction(uint sockID, int step, int arg);

/// <summary>Makes the empty body of one kind of packet.</summary>
public delegate IPacket CreatePacketEventHandler();

/// <summary>What comes with an event.</summary>
public interface Args;
