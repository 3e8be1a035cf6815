namespace Game.Battle;

/// <summary>The bodies with which a fighter meets others: whether they are there, and what stops them.</summary>
public abstract partial class EntityBase
{
    private const string WallLayer = "Entity2MapOutWall";
    private const string StoneLayer = "Entity2Stone";
    private const string WaterLayer = "Entity2Water";

    private int colliderCount = 1;
    private bool fliesOverWater;
    private bool fliesOverStones;
    private bool fliesOverWalls;

    /// <summary>Switches the bodies off or on. Calls are counted: each one with false needs one with true.</summary>
    public virtual void SetCollider(bool enable)
    {
        colliderCount = Math.Max(0, colliderCount + (enable ? 1 : -1));
        mHitCtrl?.SetCollider(colliderCount > 0);
        // The bodies for what the fighter flies over stay off.
        ApplyFlying();
    }

    public bool GetColliderEnable() => mHitCtrl?.GetColliderEnable() == true;

    public void SetFlying(bool fly)
    {
        SetFlyWater(fly);
        SetFlyStone(fly);
        OnSetFlying(fly);
    }

    public void SetFlyWater(bool fly)
    {
        if (fliesOverWater && !fly)
            ComeDown();
        fliesOverWater = fly;
        SetFlyOne(WaterLayer, fly);
    }

    public void SetFlyStone(bool fly)
    {
        if (fliesOverStones && !fly)
            ComeDown();
        fliesOverStones = fly;
        PassStones(fly);
    }

    public void SetFlyWall(bool fly)
    {
        fliesOverWalls = fly;
        SetFlyOne(WallLayer, fly);
    }

    /// <summary>Lets the fighter pass the obstacles of a layer, or be stopped by them again.</summary>
    public void SetFlyOne(string layer, bool fly) => mHitCtrl?.SetFlyOne(layer, fly);

    public bool GetFlying() => fliesOverStones;

    public bool GetFlyWater() => fliesOverWater;

    public bool GetFlyWall() => fliesOverWalls;

    public virtual void OnSetFlying(bool fly)
    {
    }

    /// <summary>Lets the fighter leap over stones and water (false), or be stopped again by what it does not fly over (true).</summary>
    public void SetObstacleCollider(bool value)
    {
        if (value)
        {
            ApplyFlying();
            return;
        }

        PassStones(fly: true);
        SetFlyOne(WaterLayer, fly: true);
    }

    public void SetTrigger(bool value) => mHitCtrl?.SetTrigger(value);

    public bool GetColliderTrigger() => mHitCtrl?.GetColliderTrigger() == true;

    public float GetColliderHeight() => mHitCtrl?.GetColliderHeight() ?? 0;

    public float GetCollidersSize() => mHitCtrl?.GetCollidersSize() ?? 0;

    public List<Collider>? GetAllColders() => mHitCtrl?.GetAllColders();

    public void RemoveColliders() => mHitCtrl?.RemoveColliders();

    /// <summary>Makes the fighter larger or smaller, by a factor on its size.</summary>
    public void SetBodyScale(float value)
    {
        mHitCtrl?.SetBodyScale(value);
        m_Body?.SetBodyScale(value);
    }

    public void SetCollidersScale(float scale) => mHitCtrl?.SetCollidersScale(scale);

    private void ApplyFlying()
    {
        SetFlyStone(fliesOverStones);
        SetFlyWater(fliesOverWater);
        SetFlyWall(fliesOverWalls);
    }

    private void PassStones(bool fly)
    {
        SetFlyOne(StoneLayer, fly);
        m_Body?.SetFlyStone(fly);
        m_Weapon?.SetFlying(fly);
        OnSetFlying(fly);
    }
}
