using Game.Battle;
using Game.Services;

namespace TableTool;

/// <summary>Draws what a drop gives, with the random numbers of the battle.</summary>
public sealed partial class Drop_DropModel(LocalModelManager tables) : LocalModel<Drop_Drop, int>(tables)
{
    private const int GroupsType = 1, FixedType = 2;

    /// <summary>The gold whose amount a room can raise.</summary>
    public const int RoomGold = 2001;

    private int goldRoom = -1;
    private float goldPercent = 1;

    /// <summary>Draws a drop. An unknown one gives nothing.</summary>
    public List<DropData> GetDropList(int id)
    {
        if (GetBeanById(id) is not { } drop)
            return [];
        switch (drop.DropType)
        {
            case GroupsType:
                return [.. drop.Groups.Select(DrawGroup).OfType<DropData>()];
            case FixedType:
                return [.. drop.All.Select(MakeDrop)];
            default:
                SdkManager.CrashReport("Drop_DropModel_Extra", $"DropOneIDData.GetRandomDrop DropType:{drop.DropType} is invalid!");
                return [];
        }
    }

    /// <summary>Reads one reward text, as levels have them, and draws its amount when the text gives a range.</summary>
    public DropData GetDropOne(string text)
    {
        var entry = DropSaveOneData.Read(text);
        return entry.min == entry.max ? new((PropType)entry.type, entry.id, entry.min) : MakeDrop(entry);
    }

    /// <summary>The factor by which the running room raises gold. It is read from the tables once for each room.</summary>
    public float GetGoldDropPercent()
    {
        var room = Tables.Battle.Room;
        if (room == 0)
        {
            goldPercent = 1;
        }
        else if (room > goldRoom)
        {
            goldRoom = room;
            goldPercent = Tables.Stage_Level_stagechapter.GetGoldDropPercent(room);
        }

        return goldPercent;
    }

    /// <summary>Ends a battle: the next one begins with its first room again.</summary>
    public void ClearGoldDrop() => goldRoom = -1;

    public static List<DropData> GetDropDatas(List<Game.Save.LocalSave.RewardData> list) =>
        [.. list.Select(reward => new DropData((PropType)reward.type, reward.id, reward.count))];

    private DropData? DrawGroup(DropRandOne group)
    {
        if (GameLogic.Random(0, 10000) >= group.RandomPercent)
            return null;
        var draw = GameLogic.Random(0, group.weight);
        foreach (var entry in group.list)
        {
            if (draw < entry.weight)
                return MakeDrop(entry);
            draw -= entry.weight;
        }

        return null;
    }

    private DropData MakeDrop(DropSaveOneData entry)
    {
        var isRoomGold = entry is { type: (int)PropType.eCurrency, id: RoomGold };
        var count = isRoomGold ? DrawRoomGold(entry) : GameLogic.Random(entry.min, entry.max + 1);
        return new((PropType)entry.type, entry.id, count);
    }

    private int DrawRoomGold(DropSaveOneData entry)
    {
        var percent = GetGoldDropPercent();
        return GameLogic.Random((int)(entry.min * percent), (int)(entry.max * percent) + 1);
    }
}
