using Engine.Models;
using Game.Save;
using Qel.Util;

namespace Game.Battle;

/// <summary>A heart: it flies to the hero only when he steps on it. In a room that is won it beats, so that nobody leaves it behind.</summary>
public sealed class Food1001 : FoodBase
{
    private const float BeatSeconds = 0.8f, Growth = 0.6f;

    private Transform? body;

    public override void UpdateProcess(float interpolation)
    {
        base.UpdateProcess(interpolation);
        var isLeft = GameLogic.Release.Mode.RoomGenerate?.IsWon == true;
        var beat = isLeft ? MathF.Abs(MathF.Sin(Updater.AliveTime / BeatSeconds * MathF.PI)) : 0;
        body?.LocalScale = new(1 + Growth * beat);
    }

    protected override void OnAwakeInit()
    {
        base.OnAwakeInit();
        body = SceneObject.Find("child")?.Transform;
    }

    protected override void OnEnables() => bAbsorbImme = true;

    protected override void OnInit() => LocalSave.Instance.RoomChance.Hearts++;

    protected override void OnGetGoods(EntityBase entity)
    {
        base.OnGetGoods(entity);
        LocalSave.Instance.RoomChance.Hearts--;
    }
}

/// <summary>Gold: gives the amount that was dropped.</summary>
public class Food2001 : FoodBase
{
    protected override void OnGetGoods(EntityBase entity) =>
        entity.m_EntityData.ExcuteAttributes($"Gold + {(GetData() is int amount ? amount : 0)}");
}

/// <summary>Gold that lies still until it flies.</summary>
public class Food2002 : Food2001
{
    protected override void OnEnables() => RotateEnable(true);

    protected override void OnDropEnd() => RotateEnable(false);

    protected override void OnAbsorb() => RotateEnable(true);
}

public sealed class Food2003 : Food2002;

/// <summary>A heap of gold that shakes the ground when it lands.</summary>
public sealed class Food2004 : Food2001
{
    private ShowEffect? effect;

    protected override void OnAwakeInit()
    {
        effect = new(SceneObject);
        base.OnAwakeInit();
    }

    protected override void OnEnables() => effect?.Hide();

    protected override void OnDropEnd() => effect?.Show();
}

// Experience and materials: their rows say what they give.
public class Food3001 : FoodBase;
public sealed class Food3002 : Food3001;
public sealed class Food3003 : FoodBase;
public sealed class Food3004 : Food3001;
public sealed class Food3005 : FoodBase;
public sealed class Food3006 : Food3001;
public sealed class Food3007 : FoodBase;
public sealed class Food3008 : Food3001;
public sealed class Food3009 : FoodBase;
public sealed class Food3010 : Food3001;

/// <summary>Equipment that shows itself when it lands.</summary>
public sealed class Equip1000001 : EquipBase
{
    private ShowEffect? effect;

    protected override void AwakeInit()
    {
        effect = new(SceneObject);
        base.AwakeInit();
    }

    protected override void Init() => effect?.Hide();

    protected override void OnDropEnd() => effect?.Show();
}

/// <summary>The effect that a valuable drop shows when it lands.</summary>
internal sealed class ShowEffect(SceneObject drop)
{
    private readonly SceneObject? node = drop.Find("Equip_EffectShow");

    public void Hide() => node?.SetActive(false);

    public void Show()
    {
        node?.SetActive(true);
        node?.GetComponent<ClipPlayer>()?.Play("Equip_Show");
        GameNode.CameraShake(CameraShakeType.EquipDrop);
    }
}
