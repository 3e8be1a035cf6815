using System.Numerics;

namespace Game.Battle;

/// <summary>Tells a thing in every frame which fighters stand on it. Contacts alone only tell when one steps there.</summary>
public sealed class GoodsColliderBase : Component, IUpdate
{
    private readonly List<CastHit> hits = [];
    private GoodsBase? owner;
    private BoxCollider? box;
    private float lastCheckTime = -1;

    public void SetGoods(GoodsBase goods) => owner = goods;

    protected override void Awake() => box = SceneObject.GetComponent<BoxCollider>();

    void IUpdate.Update()
    {
        // During a pause nothing changes.
        if (lastCheckTime == GameTime.Now)
            return;
        lastCheckTime = GameTime.Now;
        if (GameLogic.PausedDmg || box is null || owner is null)
            return;
        Singletons.Get<CollisionWorld>()
            .BoxCast(box.Size, Transform.Position, Transform.Rotation, Vector3.UnitY, length: 0, 1u << LayerManager.Player, hits);
        for (var i = 0; i < hits.Count; i++)
            owner.ChildTriggerEnter(hits[i].Collider.SceneObject);
    }
}
