using System.Numerics;
using Game.Save;

namespace Game.Battle;

/// <summary>What a fighter picks up, and what it keeps for its pets.</summary>
public abstract partial class EntityBase
{
    /// <summary>Where pets stand around their master.</summary>
    private static readonly Vector3[] mBabyGroundPos = [new(-2, 0, 0), new(-1.5f, 0, -1.5f), new(0, 0, -1.5f), new(1.5f, 0, -1.5f), new(2, 0, 0)];

    private readonly List<int> mBabySkillIds = [];
    private readonly List<long> mBabyArgs = [];

    /// <summary>Takes a pickup; an interrupted battle gives it back.</summary>
    public void GetGoods([IdOf("Goods_food")] int goodid)
    {
        if (!GetGoodsInternal(goodid))
            return;
        LocalSave.Instance.BattleIn?.AddGood(goodid);
    }

    public void BattleInGetGoods([IdOf("Goods_food")] int goodid) => GetGoodsInternal(goodid);

    /// <summary>False when there is no such pickup.</summary>
    public bool GetGoodsInternal([IdOf("Goods_food")] int goodid)
    {
        if (LocalModelManager.Instance.Goods_food.GetBeanById(goodid) is not { } row)
            return false;
        row.GetGoods(this);
        return true;
    }

    public void AddBabySkillID(int id) => mBabySkillIds.Add(id);

    public void RemoveBabySkillID(int id) => mBabySkillIds.Remove(id);

    /// <summary>Learns what its pets know.</summary>
    public void BabiesClone()
    {
        var count = mBabySkillIds.Count;
        for (var i = 0; i < count; i++)
            AddSkillOverLying(mBabySkillIds[i], mSkillLevel);
    }

    public void SetBabyArgs(long value) => mBabyArgs.Add(value);

    public Vector3 GetBabyGroundPos(int index) => mBabyGroundPos[Math.Max(0, index) % mBabyGroundPos.Length];

    public virtual int GetBabyID() => -1;
}
