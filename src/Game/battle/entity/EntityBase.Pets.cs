using System.Numerics;
using Game.Save;

namespace Game.Battle;

/// <summary>What a fighter picks up, and what it keeps for its pets.</summary>
public abstract partial class EntityBase
{
    /// <summary>Where pets stand around their master.</summary>
    private static readonly Vector3[] babyGroundPosition =
    [
        new(-2, 0, 0), new(-1.5f, 0, -1.5f), new(0, 0, -1.5f), new(1.5f, 0, -1.5f), new(2, 0, 0),
    ];

    private readonly List<int> babySkillIds = [];
    private readonly List<long> babyArgs = [];

    /// <summary>Takes a pickup, and notes it: when the battle is interrupted and goes on later, the fighter gets it again.</summary>
    public void GetGoods([IdOf("Goods_food")] int goodsID)
    {
        if (!GetGoodsInternal(goodsID))
            return;
        LocalSave.Instance.BattleIn?.AddGood(goodsID);
    }

    public void BattleInGetGoods([IdOf("Goods_food")] int goodsID) => GetGoodsInternal(goodsID);

    /// <summary>Gives the fighter what a pickup holds; false when there is no such pickup.</summary>
    public bool GetGoodsInternal([IdOf("Goods_food")] int goodsID)
    {
        if (LocalModelManager.Instance.Goods_food.GetBeanById(goodsID) is not { } row)
            return false;
        row.GetGoods(this);
        return true;
    }

    public void AddBabySkillID(int id) => babySkillIds.Add(id);

    public void RemoveBabySkillID(int id) => babySkillIds.Remove(id);

    /// <summary>Gives the fighter each of its pets once more, by the skill that has brought it.</summary>
    public void BabiesClone()
    {
        var count = babySkillIds.Count;
        for (var i = 0; i < count; i++)
            AddSkillOverLying(babySkillIds[i], mSkillLevel);
    }

    public void SetBabyArgs(long value) => babyArgs.Add(value);

    public Vector3 GetBabyGroundPos(int index) => babyGroundPosition[Math.Max(0, index) % babyGroundPosition.Length];

    public virtual int GetBabyID() => -1;
}
