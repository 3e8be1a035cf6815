namespace TableTool;

/// <summary>Turns the rewards of boxes into drops.</summary>
public sealed partial class Drop_DropModel
{
    public static List<DropData> GetDropDatas(List<Game.Save.LocalSave.RewardData> list) =>
        [.. list.Select(reward => new DropData((PropType)reward.type, reward.id, reward.count))];
}
