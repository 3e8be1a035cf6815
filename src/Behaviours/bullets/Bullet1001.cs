using Engine.Models;

namespace Game.Battle;

/// <summary>An arrow. Its model may have clips for the end of its way and for where it sticks, and a crack for the ground.</summary>
public class Bullet1001 : BulletBase
{
    private ClipPlayer? ani;
    private SceneObject? dilie, wave;

    public override void BoxEnable(bool enable)
    {
        base.BoxEnable(enable);
        wave?.SetActive(enable);
    }

    protected override void OnSetBulletModels()
    {
        ani ??= SceneObject.GetComponentInChildren<ClipPlayer>(alsoInactive: true);
        dilie ??= SceneObject.FindDeep("dilie");
        wave ??= SceneObject.FindDeep("wave");
        dilie?.SetActive(false);
        ani?.Stop(rewind: true);
    }

    protected override void OnHitWall() => Play("_Wall");

    protected override void OnHitHero(EntityBase? entity) => Play("_Wall");

    protected override void OnOverDistance()
    {
        Play("");
        dilie?.SetActive(true);
    }

    private void Play(string ending)
    {
        if (ani is not null && ClassName + ending is var clip && ani.Has(clip))
            ani.Play(clip);
    }
}
