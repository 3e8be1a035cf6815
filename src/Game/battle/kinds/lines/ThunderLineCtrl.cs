// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using System.Numerics;
using Engine;

namespace Game.Battle;
/// <summary>A flash that grows from one fighter to another and can jump on from there, to each enemy once.</summary>
public sealed class ThunderLineCtrl : Component, IUpdate
{
    /// <param name = "fxID">The effect of each further flash.</param>
    /// <param name = "count">The number of this one, from 1.</param>
    private sealed record Chain(int fxID, float range, int count, int maxCount, float baseHitRatio, float extraHitRatioBaseCount, List<EntityBase> excludeList);
    /// <summary>The time on the screen begins when the flash has reached its end.</summary>
    public void UpdateEntity(EntityBase from, EntityBase to, float durationTime) => throw new System.NotImplementedException();
    public void SetLineCompleteCallBack(Action<EntityBase, EntityBase>? call) => throw new System.NotImplementedException();
    public void SetAutoLineParam(int fx_id, float range, int count, int max_count, float base_hit_ratio, float extra_hit_ratio_base_count, List<EntityBase> excludeList) => throw new System.NotImplementedException();
    public void Update() => throw new System.NotImplementedException();
}
