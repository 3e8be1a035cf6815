namespace ClientNet.Network;

/// <summary>Handles a packet, or an event of the connection, which may come without a packet. The usual answer is 0.</summary>
public delegate int PacketEventHandler(uint eventID, Packet? packet, Args? args);

/// <summary>Called for each step of a connection.</summary>
public delegate int LogStepFunction(uint sockID, int step, int arg);

/// <summary>Makes the empty body of one kind of packet.</summary>
public delegate IPacket CreatePacketEventHandler();

/// <summary>The arguments of an event.</summary>
public interface Args;
