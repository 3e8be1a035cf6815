using Qel.Util;
using TableTool;
using static Game.Save.LocalSave;

namespace LocalServer;

/// <summary>The equipment that a chapter gives: first some that everyone gets, then by chance.</summary>
internal static class Finds
{
    public static IEnumerable<RewardData> Draw(Request r, int firstStep)
    {
        var steps = r.Server.Rules.Drop_FakeDrop;
        var before = r.Player.Progress.Finds++;
        var step = steps.GetBeanById(firstStep);
        // Each step holds for so many finds; the last one leads to itself.
        while (step is not null && before >= step.RandNum && step.JumpDrop != step.ID)
        {
            before -= step.RandNum;
            step = steps.GetBeanById(step.JumpDrop);
        }

        return step is null ? [] : Drops.Open(r, step.DropID);
    }

    /// <summary>By how much more often the player finds any: talents, souls of pets and what he wears may say so.</summary>
    public static float Luck(Request r)
    {
        var rules = r.Server.Rules;
        var run = r.Player.Run;
        var texts = new List<string>();
        var goods = new List<Goods_goods.GoodData>();
        foreach (var talent in run.TalentData.AsSpan())
            if (talent.Point > 0)
                texts.AddRange(rules.Skill_slotout.GetAttributes(talent.GroupID, talent.Point));
        foreach (var soul in run.BabyData.BabySoulSkillList.AsSpan())
            foreach (var entry in rules.BabySoul.GetBeanById(soul.SkillID)?.Attributes ?? [])
                if (entry.KeyInt == soul.Level)
                    texts.AddRange(Utils.ParseStringToString(entry.StrValue) ?? []);
        foreach (var item in r.Player.Equipment.EquipBoxInfo.GetItemList())
            if (item.IsValid())
                rules.EquipAttr_Fight.GetEquipAttributes(item, goods, excludeExtProp: false);
        goods.AddRange(Goods_goods.GetGoodDatas(texts));
        return goods.Where(static good => good.goodType == "EquipDrop%").Sum(static good => good.value) / 10000;
    }
}
