// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using System.Numerics;
using Engine;

namespace Game.Battle;
/// <summary>A beam between fighters or bullets that hurts whoever crosses it, or puts a buff on them while they stand in it.</summary>
public sealed class LineRendererCtrl : SkillAloneAttrGoodBase, IUpdate
{
    public float maxDis { get; set; } = default !;
    public bool isAutoCreateBoxCollider { get; set; } = default !;
    public bool isAutoDestroy { get; set; } = default !;
    public bool isAutoRemoveBuff { get; set; } = default !;

    public void UpdateEntity(EntityBase from, EntityBase to, float time) => throw new System.NotImplementedException();
    public void UpdateEntity(EntityBase from, BulletBase to, float time) => throw new System.NotImplementedException();
    public void UpdateEntity(BulletBase from, EntityBase to, float time) => throw new System.NotImplementedException();
    public void UpdateEntity(BulletBase from, BulletBase to, float time) => throw new System.NotImplementedException();
    /// <summary>Seconds until the beam reaches its end, and who wants to know of it.</summary>
    public void SetPassTime(float pass_time, Action<Component, Component>? call) => throw new System.NotImplementedException();
    public void SetIngoreBaseEntity(bool ignore) => throw new System.NotImplementedException();
    public void SetPosOffset(Vector3 from_pos_offset, Vector3 to_pos_offset) => throw new System.NotImplementedException();
    public void Update() => throw new System.NotImplementedException();
    protected override void OnInit() => throw new System.NotImplementedException();
    protected override void OnArgs() => throw new System.NotImplementedException();
    protected override void TriggerEnter(EntityBase entity) => throw new System.NotImplementedException();
    protected override void TriggerExit(EntityBase entity) => throw new System.NotImplementedException();
}
