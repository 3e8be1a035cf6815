using Com.Manager;
using Game.Save;

namespace Game.Battle;

/// <summary>
/// What a monster drops: its share of what the server has granted for the stage. The last monster drops all that is left.
/// </summary>
public partial class EntityMonsterBase
{
    private const int FineFoodCurrency = 46;

    /// <summary>Among how many monsters the rest is shared. The last one does not count any more when its room is cleared.</summary>
    private static int MonsterCount => Math.Max(1, GameLogic.Release.Entity.m_EntityList.Count);

    private static int UnsummonedCount => Math.Max(1, GameLogic.Release.Entity.m_EntityList.Count(other => !other.bCall));

    public void CreateGoods()
    {
        OnCreateDeadGoods();
        CreateDeadGoods(OnGetGoodList());
    }

    public virtual void OnCreateDeadGoods()
    {
    }

    public void CreateDeadGoods(List<BattleDropData>? list)
    {
        if (list is { Count: > 0 })
            GameLogic.Release.Mode?.CreateGoods(position, list, m_SoldierData?.DropRadius ?? 2);
    }

    public override List<BattleDropData> OnGetGoodList()
    {
        var list = new List<BattleDropData>();
        var dropsNothing = bCall || m_Data?.NotDrop != false;
        if (dropsNothing || GameLogic.Release.Game.RoomState != RoomState.Runing || m_SoldierData is not { } row)
            return list;
        if (!GameLogic.Release.Entity.m_EntityList.Exists(other => other != this && other.IsBoos))
            AddPreparedRewards(list);
        if (GameLogic.Self?.m_EntityData is { } hero)
        {
            if (!hero.GetIsNotGainOblation())
                foreach (var (currency, amount) in MonsterDropGold())
                    AddDropGrod(list, currency, amount);
            if (Run.Challenge_DropExp())
                AddDropExp(list, MonsterDropExp());
        }

        if (Run.Challenge_RecoverHP())
            AddHearts(list, row);
        return list;
    }

    /// <summary>Draws whether a reward falls. With fewer monsters left, a reward is likelier.</summary>
    public bool isGetReward()
    {
        if (Save.PreparedRewards.Items.Count == 0)
            return false;
        var chance = Drops.WaveFactor * ((float)Save.PreparedRewards.Items.Count / UnsummonedCount) * 100;
        return chance > GameLogic.Random(0, 100);
    }

    public LocalSave.RewardData? RandomReward()
    {
        var rewards = Save.PreparedRewards.Items;
        if (rewards.Count == 0)
            return null;
        var index = GameLogic.Random(0, rewards.Count);
        var reward = rewards[index];
        rewards.RemoveAt(index);
        return reward;
    }

    public Dictionary<int, int> MonsterDropGold() => Drops.TakeShares(Save.PreparedRewards.Money, MonsterCount);

    public static List<BattleDropData> AddDropGrod(List<BattleDropData> list, int type, int goldNum) =>
        Drops.AddCurrency(list, type, goldNum);

    public int MonsterDropExp()
    {
        if (Save.PreparedRewards.Experience < 1)
            return 0;
        var share = Drops.GetShare(Save.PreparedRewards.Experience, MonsterCount);
        Save.PreparedRewards.Experience -= share;
        return share;
    }

    public static List<BattleDropData> AddDropExp(List<BattleDropData> list, int expNum) => Drops.AddExp(list, expNum);

    [ForScripts]
    public bool CanDropSkill() =>
        GameLogic.Release.MapCreatorCtrl?.CanDropSkill() == true
            && (MonsterCount < 2 || Engine.GameRandom.Range(0, MonsterCount) >= MonsterCount / 2);

    private void AddPreparedRewards(List<BattleDropData> list)
    {
        var isTowerAtEnd = GameLogic.Release.Mode?.RoomGenerate?.IsLastMap() == true
            && GameLogic.Release.MapCreatorCtrl?.IsTowerRoom() == true;
        if (UnsummonedCount == 1 || IsBoos || isTowerAtEnd)
        {
            foreach (var reward in Save.PreparedRewards.Items)
                AddReward(list, reward);
            Save.PreparedRewards.Items.Clear();
        }
        else if (isGetReward() && RandomReward() is { } reward)
            AddReward(list, reward);
    }

    private static void AddReward(List<BattleDropData> list, LocalSave.RewardData reward)
    {
        if (reward is { type: Drops.CurrencyReward, id: FineFoodCurrency })
        {
            FoodOneType? food = reward.count switch
            {
                >= 2 and <= 5 => FoodOneType.eFineFood_01 + reward.count - 2,
                8 => FoodOneType.eFineFood_05,
                _ => null,
            };
            if (food is { } piece)
                list.Add(new(FoodType.eGold, piece, 0));
        }
        else if (reward.type == Drops.EquipReward)
        {
            if (LocalModelManager.Instance.Equip_equip.GetBeanById(reward.id) is null)
                Debug.LogError("Equip_equip is Null" + reward.id);
            else if (reward.id == Fuel.Tinder)
                for (var i = 0; i < reward.count; i++)
                    Drops.AddEquip(list, reward.id, count: 1);
            else
                Drops.AddEquip(list, reward.id, reward.count);
        }
    }

    private static void AddHearts(List<BattleDropData> list, Soldier_soldier row)
    {
        var bonus = (int)((GameLogic.Self?.m_EntityData.attribute.Monster_HPDrop.Value ?? 0) * 100);
        foreach (var chance in (ReadOnlySpan<int>)[row.HPDrop1, row.HPDrop2, row.HPDrop3])
            if (GameLogic.Random(0f, 100f) < chance + bonus)
                list.Add(new(FoodType.eHP, FoodOneType.eHP0020, 0));
    }
}
