using Game.App;
using Game.Save;

namespace Game.Battle;

/// <summary>
/// Decides what monsters drop. Equipment becomes likelier with each monster that drops none, and the device keeps that chance
/// between battles.
/// </summary>
public sealed class DropManager
{
    /// <summary>The value of the chance at which equipment is sure to drop.</summary>
    private const long FullChance = 100_000_000;

    private const int FirstBossId = 5001; // characters from this number on are bosses

    /// <summary>How often a piece to wear is drawn at most, because a chapter may have none.</summary>
    private const int MaxRolls = 100;

    private long equipChance;
    private DropData dropData = new(0);
    private bool canDropEquips, canDropEquipExp, mustDropFirst;

    /// <summary>The rules of the mode for drops.</summary>
    public sealed record DropData(int EquipProb);

    private static LocalModelManager Tables => LocalModelManager.Instance;

    private static LocalSave Save => LocalSave.Instance;

    /// <summary>Makes the drops ready for a new battle.</summary>
    public void Reset() => Reset_Level();

    public void Reset_Level()
    {
        equipChance = Save.SaveExtra.EquipDropRate;
        dropData = GameLogic.Hold.BattleData.mModeData?.GetDropData() ?? new(0);
        canDropEquips = Save.SaveExtra.Get_Equip_Drop();
        canDropEquipExp = Save.SaveExtra.Get_EquipExp_Drop();
        mustDropFirst = Save.Upgrades.NeedsFirstDrop();
    }

    public void GetRandomLevel(List<BattleDropData> drops, Soldier_soldier row)
    {
        GetRandomEquipExp(drops, row);
        GetRandomEquip(drops, row);
    }

    public void GetRandomEquipExp(List<BattleDropData> drops, Soldier_soldier row)
    {
        if (!canDropEquipExp)
            return;
        var characterType = Tables.Character_Char.GetBeanById(row.CharID)?.TypeID ?? 0;
        foreach (var count in Tables.Stage_Level_stagechapter.GetEquipExpDrop(characterType))
        {
            if (count <= 0)
                continue;
            var id = Tables.Equip_equip.RandomEquipExp();
            if (Save.mEquip.Get_EquipExp_CanDrop(id) && IsKnown(id))
                drops.Add(new(FoodType.eEquip, Save.GetNewEquipByID(id, count)));
        }
    }

    /// <summary>Raises the chance for equipment, and draws whether the monster drops some.</summary>
    public void GetRandomEquip(List<BattleDropData> drops, Soldier_soldier row)
    {
        if (!canDropEquips)
            return;
        if (mustDropFirst)
        {
            if (row.CharID >= FirstBossId)
                DropFirstEquip(drops);
            return;
        }

        var heroFactor = 1 + (GameLogic.Self?.m_EntityData.attribute.EquipDrop.Value ?? 0);
        var increase = (int)(row.EquipRate * dropData.EquipProb * 100 * heroFactor);
        equipChance = Math.Clamp(equipChance + increase, 0, (long)(GameConfig.GetEquipDropMaxRate() * FullChance));
        if (equipChance > GameLogic.Random(0, (int)FullChance))
        {
            equipChance = 0;
            drops.AddRange(GetDropList());
        }

        Save.SaveExtra.SetEquipDropRate(equipChance);
    }

    /// <summary>Gold that flies off a monster while it is hit.</summary>
    public void GetRandomGoldHitted(List<BattleDropData> drops, Soldier_soldier row)
    {
        foreach (var gold in Tables.Drop_Gold.GetDropList(row.GoldDropGold1))
            drops.Add(new(FoodType.eGold, gold));
    }

    /// <summary>Gold that a monster leaves when it dies.</summary>
    [ForScripts]
    public void GetRandomGold(List<BattleDropData> drops, Soldier_soldier row)
    {
        var goldFactor = 1 + GameLogic.SelfAttribute.InGameGold.Value;
        var rate = Tables.Stage_Level_stagechapter.GetGoldRate();
        var drop = GameLogic.Hold.BattleData.mModeData?.GetDropDataGold(row) ?? row.GoldDropLevel;
        foreach (var gold in Tables.Drop_Gold.GetDropList(drop))
            drops.Add(new(FoodType.eGold, (int)MathF.Ceiling(goldFactor * gold * rate)));
    }

    /// <summary>Draws once from the equipment that the stage drops.</summary>
    public List<BattleDropData> GetDropList()
    {
        var drops = new List<BattleDropData>();
        foreach (var entry in Save.mFakeStageDrop.GetDropList() ?? [])
        {
            if (!IsKnown(entry.id))
                continue;
            var equip = Save.GetNewEquipByID(entry.id, entry.count);
            if (!canDropEquipExp || !equip.Overlying || Save.mEquip.Get_EquipExp_CanDrop(equip))
                drops.Add(new(FoodType.eEquip, equip));
        }

        return drops;
    }

    private static bool IsKnown(int equip)
    {
        if (Tables.Equip_equip.GetBeanById(equip) is not null)
            return true;
        Debug.LogError($"Equip_equip is Null{equip}");
        return false;
    }

    /// <summary>Drops a piece that can be worn, for a player who has none yet.</summary>
    private void DropFirstEquip(List<BattleDropData> drops)
    {
        for (var i = 0; i < MaxRolls; i++)
        {
            if (GetDropList().Find(IsWearable) is not { } drop)
                continue;
            drops.Add(drop);
            mustDropFirst = false;
            return;
        }
    }

    private static bool IsWearable(BattleDropData drop) =>
        drop.data is LocalSave.EquipOne equip && Tables.Equip_equip.GetBeanById(equip.EquipID)?.Position > 0;
}
