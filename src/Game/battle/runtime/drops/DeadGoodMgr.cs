using System.Numerics;

namespace Game.Battle;

/// <summary>Everything that is flying out of dead monsters. It ends when the hero leaves the room.</summary>
public sealed class DeadGoodMgr
{
    private readonly List<DeadGoodCtrl> mList = [];

    public void Init()
    {
    }

    public void StartDrop(Vector3 pos, List<BattleDropData> goodslist, int radius, SceneObject? MapGoodsDrop)
    {
        var drop = new DeadGoodCtrl();
        mList.Add(drop);
        drop.Init();
        drop.StartDrop(pos, goodslist, radius, MapGoodsDrop, () =>
        {
            drop.DeInit();
            mList.Remove(drop);
        });
    }

    public void DeInit()
    {
        foreach (var drop in mList)
            drop.DeInit();
        mList.Clear();
    }
}
