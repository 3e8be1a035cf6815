// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using System.Numerics;
using Engine;
using Qel.Util;

namespace Game.Battle;
/// <summary>A post of an electric fence.</summary>
public sealed class GridNodeCtrl : Component
{
    public Vector3 pos { get; private set; } = default !;

    /// <param name = "action">Called when the post goes.</param>
    public void UpdatePos(Vector3 pos, float time, Action<GridNodeCtrl>? action) => throw new System.NotImplementedException();
    public void UpdateAutoDestroy(float time) => throw new System.NotImplementedException();
    public float GetLeftTime() => throw new System.NotImplementedException();
}

/// <summary>The wire between two posts. The first one who touches it is hit, and all three are gone.</summary>
public sealed class GridRendererCtrl : SkillAloneAttrGoodBase, IUpdate
{
    public void UpdatePos(GridNodeCtrl from, GridNodeCtrl to, float time, float dis) => throw new System.NotImplementedException();
    public void Update() => throw new System.NotImplementedException();
    protected override void OnInit() => throw new System.NotImplementedException();
    protected override void TriggerEnter(EntityBase entity) => throw new System.NotImplementedException();
    protected override void OnAutoDestroy() => throw new System.NotImplementedException();
}
