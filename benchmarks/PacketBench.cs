/*
 * Times how long our packets and MemoryPack take to write and read equal values. Run fills an
 * object for each side and hands both to Compare, which measures our write, the peer's write, our
 * read and the peer's read in turn. Each read takes the bytes that the write before it left in its
 * buffer, so the writes must come first. The Peer classes are MemoryPack's side of the content.
 */
using System.Buffers;
using ClientLogic.Data;
using ClientLogic.NetPacket;
using ClientNet.Common.Collection;
using ClientNet.Network;
using MemoryPack;

namespace Benchmarks;

/// <summary>Our records beside MemoryPack with the same content: a command of six arguments and a text, and a list of 60 items.</summary>
public static class PacketBench
{
    /// <summary>
    /// The list is far larger than the command, so the command runs ten times as often, 2,000,000
    /// calls, and the list a tenth, 20,000.
    /// </summary>
    private const int Calls = 200_000;

    public static void Run()
    {
        var command = new PDClientToWorldClientCS { Cmd = 16 };
        var peerCommand = new PeerCommand { Cmd = 16, Args = new long[6], StrArg = "a short text" };
        command.StrArg.SetString(peerCommand.StrArg);
        for (byte i = 0; i < 6; i++)
        {
            // Both sides get 0, 1000 and so on up to 5000.
            peerCommand.Args[i] = 1000 * i;
            command.SetArg_INT64(i, peerCommand.Args[i]);
        }

        Compare("a command", command, new PDClientToWorldClientCS(), peerCommand, Calls * 10);

        var items = new ItemList();
        var peerItems = new PeerItemList { List = new PeerItem[60] };
        for (var i = 0; i < 60; i++)
        {
            items.List.Add(new DItem { ItemGUID = (ulong)i, ItemID = 1001, StackCount = i });
            peerItems.List[i] = new PeerItem { Guid = (ulong)i, Id = 1001, Count = i };
        }

        Compare("60 items", items, new ItemList(), peerItems, Calls / 10);
    }

    private static void Compare<TPeer>(string label, IPacket ours, IPacket target, TPeer peer, int calls) where TPeer : class
    {
        var stream = new PacketStream();
        var buffer = new byte[1 << 16];
        Measure.Print($"{label}: write", calls, () =>
        {
            // Starts again at the head of the buffer, which therefore needs room for one packet
            // only.
            stream.Init(buffer, buffer.Length);
            ours.Write(stream);
        });
        // Taken before the stream is set up for reading, which needs this size.
        var size = stream.GetWriteSize();

        var output = new ArrayBufferWriter<byte>(1 << 16);
        Measure.Print($"{label}: write with MemoryPack", calls, () =>
        {
            // Without this each call would append to the last one, and the buffer would grow all
            // the time.
            output.ResetWrittenCount();
            MemoryPackSerializer.Serialize(output, peer);
        });

        Measure.Print($"{label}: read {size} bytes", calls, () =>
        {
            stream.Init(buffer, size);
            target.Read(stream);
        });
        // Made once outside the timing; the measured calls pass it by reference so that it can be
        // filled again, as target is on our side.
        var read = MemoryPackSerializer.Deserialize<TPeer>(output.WrittenSpan);
        Measure.Print($"{label}: read {output.WrittenCount} bytes with MemoryPack",
            calls, () => MemoryPackSerializer.Deserialize(output.WrittenSpan, ref read));
    }
}

[PacketBody]
public sealed partial class ItemList
{
    [Wire] public readonly CustomArray<DItem> List = new(60);
}

[MemoryPackable]
public sealed partial class PeerCommand
{
    /// <summary>
    /// MemoryPack writes members in the order of their declaration, so moving one changes the
    /// bytes.
    /// </summary>
    public int Cmd { get; set; }
    public long[] Args { get; set; } = [];
    public string StrArg { get; set; } = "";
    public string StrArg2 { get; set; } = "";
    public int FpsValue { get; set; }
}

[MemoryPackable]
public sealed partial class PeerItemList
{
    public PeerItem[] List { get; set; } = [];
}

[MemoryPackable]
public sealed partial class PeerItem
{
    /// <summary>
    /// Run sets only Guid, Id and Count. MemoryPack writes the defaults of the others too, and
    /// since they are not null, the nested objects and arrays of zeros add their full size to each
    /// item.
    /// </summary>
    public ulong Guid { get; set; }
    public uint Id { get; set; }
    public int Count { get; set; }
    public uint LifeTime { get; set; }
    public int WearIndex { get; set; }
    public int Exp { get; set; }
    public int Star { get; set; }
    public bool IsNew { get; set; }
    public PeerSockets Sockets { get; set; } = new();
    public PeerProperties Common { get; set; } = new();
    public int[] Skills { get; set; } = new int[3];
    public byte[] LockFlags { get; set; } = new byte[3];
    public uint LockTimeout { get; set; }
    public byte RecoinNum { get; set; }
    public byte[] ExtraIds { get; set; } = new byte[2];
    public int[] ExtraValues { get; set; } = new int[2];
}

[MemoryPackable]
public sealed partial class PeerSockets
{
    public int Open { get; set; }
    public uint[] Items { get; set; } = new uint[5];
    public byte Count { get; set; }
}

[MemoryPackable]
public sealed partial class PeerProperties
{
    /// <summary>
    /// The three arrays hold 5 + 20 + 5 = 30 bytes of values, besides their lengths.
    /// </summary>
    public byte[] Ids { get; set; } = new byte[5];
    public int[] Values { get; set; } = new int[5];
    public byte[] Percents { get; set; } = new byte[5];
    public byte Enchantment { get; set; }
}
