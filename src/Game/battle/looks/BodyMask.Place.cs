using System.Numerics;

namespace Game.Battle;

/// <summary>Size, drawing order and visibility.</summary>
public partial class BodyMask
{
    private const int TopOrder = 999;
    private const float GrowSeconds = 1;

    /// <summary>The sizes that skills ask for now.</summary>
    private readonly List<float> grownScales = [];

    private bool isFlying;
    private bool isVisible;
    private Sequence? growthTween;

    /// <summary>The scale of the whole body, or the one to which it grows now.</summary>
    private float bodyScale = 1;

    /// <summary>Makes the body larger than its row says. The scales of several calls add up.</summary>
    public void AddScale(float scale)
    {
        extraScale += scale;
        if (EffectMask is null || RotateMask is null || m_Entity?.m_Data is not { } row)
            return;
        var size = new Vector3((row.BodyScale > 0 ? row.BodyScale : 1) + extraScale);
        EffectMask.LocalPosition = Vector3.Zero;
        RotateMask.LocalScale = size;
        ZeroMask.LocalScale = size;
        // A head that hangs on the body grows with it already.
        if (HeadMask is not null && HeadMask.Parent != RotateMask)
            HeadMask.LocalScale = size;
    }

    /// <summary>The place of the health bar hangs on the body and grows with it.</summary>
    public void SetBodyScale(float value)
    {
        if (Body is null)
            return;
        growthTween?.Kill();
        bodyScale = value;
        Transform.LocalScale = new(value);
    }

    public float GetBodyScale() => Transform.LocalScale.X;

    /// <summary>Lets the body grow as long as a skill asks for that. Of several skills the one counts that makes it largest.</summary>
    /// <param name="change">1 when the skill begins to ask for the size, -1 when it ends.</param>
    public void Grow(int change, float scale)
    {
        if (change > 0)
            grownScales.Add(scale);
        else
            grownScales.Remove(scale);
        FadeScale(grownScales.Count > 0 ? grownScales.Max() : 1, GrowSeconds);
    }

    public void FadeScale(float scale, float seconds)
    {
        if (m_Entity?.m_Data is null)
            return;
        var startScale = Transform.LocalScale;
        growthTween?.Kill();
        bodyScale = scale;
        growthTween = Tweens.New().Change(seconds, progress => Transform.LocalScale = Vector3.Lerp(startScale, new(scale), progress));
    }

    /// <summary>Bodies further down the screen cover those behind them.</summary>
    public void SetOrder()
    {
        if (!m_Entity.Exists())
            return;
        var order = isFlying ? TopOrder : (int)(-Transform.Position.Z - 1.666f);
        mShaderBase?.SetOrder(order);
        m_Entity.m_Weapon?.SetOrder(order);
    }

    public void SetFlyStone(bool fly) => isFlying = fly;

    public void SetIsVislble(bool value) => isVisible = value;

    public bool GetIsInCamera() => isVisible;

    /// <summary>Shows or hides the whole body. A hidden one does not attack.</summary>
    public void SetRender(bool isRender)
    {
        SceneObject.Hidden = !isRender || m_Entity?.GetMeshShow() == false;
        m_Entity?.SetRotateActive(isRender);
        m_Entity?.m_AttackCtrl?.SetCanAttack(isRender);
    }
}
