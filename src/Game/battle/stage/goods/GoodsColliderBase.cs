using System.Numerics;

namespace Game.Battle;

/// <summary>A part of a thing that tells it in every frame who stands on it, also when nobody has just stepped there.</summary>
public sealed class GoodsColliderBase : Component, IUpdate
{
    private readonly List<CastHit> TriggerTest_Hits = [];
    private GoodsBase? m_Goods;
    private BoxCollider? box;
    private float lasttime = -1;

    public void SetGoods(GoodsBase good) => m_Goods = good;

    protected override void Awake() => box = SceneObject.GetComponent<BoxCollider>();

    void IUpdate.Update()
    {
        // While time stands still there is nothing new to tell.
        if (lasttime == GameTime.Now)
            return;
        lasttime = GameTime.Now;
        if (GameLogic.PausedDmg || box is null || m_Goods is null)
            return;
        Singletons.Get<CollisionWorld>().BoxCast(box.Size, Transform.Position, Transform.Rotation, Vector3.UnitY, 0, 1u << LayerManager.Player, TriggerTest_Hits);
        for (var i = 0; i < TriggerTest_Hits.Count; i++)
            m_Goods.ChildTriggerEnter(TriggerTest_Hits[i].Collider.SceneObject);
    }
}
