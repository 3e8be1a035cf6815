using Game.Core;

namespace TableTool;

/// <summary>What the lottery boxes give.</summary>
public sealed partial class Drop_DropModel
{
    /// <summary>The first box of a player begins with nothing for this place.</summary>
    private const int NotAtFirst = 1;

    private const int MostTries = 20;

    public List<DropData> GetDiamondBoxNormal() => DrawBox(Tables.Box_SilverNormalBox.GetBeanById(1)?.SingleDrop ?? -1);

    public List<DropData> GetDiamondBoxLarge() => DrawBox(Tables.Box_SilverBox.GetBeanById(1)?.SingleDrop ?? -1);

    public static List<DropData> GetDropDatas(List<Game.Save.LocalSave.RewardData> list) =>
        [.. list.Select(reward => new DropData((PropType)reward.type, reward.id, reward.count))];

    /// <summary>Adds a drop to a list, and a gift of which the same things are added up.</summary>
    public void GetDiamondBox_ExcuteOne(List<DropData> list, int single, int gift)
    {
        list.AddRange(GetDropList(single));
        GetDiamondBox_ExcuteHave(list, GetDropList(gift));
    }

    public static void GetDiamondBox_ExcuteHave(List<DropData> list, List<DropData> gifts)
    {
        foreach (var gift in gifts)
            if (list.Find(gift.Equals) is { } same)
                same.count += gift.count;
            else
                list.Add(gift);
    }

    private List<DropData> DrawBox(int drop)
    {
        var key = $"GetDiamondBox1_FirstGet_{Tables.Player.ServerUserID}";
        var isFirst = !PlayerPrefsEncrypt.HasKey(key);
        if (isFirst)
            PlayerPrefsEncrypt.SetInt(key, 0);
        var drawn = GetDropList(drop);
        for (var tries = 0; isFirst && tries < MostTries && drawn is [{ type: PropType.eEquip } first, ..]
            && Tables.Equip_equip.GetBeanById(first.id)?.Position == NotAtFirst; tries++)
            drawn = GetDropList(drop);
        return drawn;
    }
}
