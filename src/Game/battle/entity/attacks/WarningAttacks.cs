namespace Game.Battle;

/// <summary>Three lines show where the shots will fly.</summary>
public sealed class EntityAttack1078 : EntityAttack1007
{
    protected override int count => 3;
    protected override float perangle => 60;
    protected override float linetimemin => 0.8f;
    protected override float linetimemax => 0.8f;
}

/// <summary>An attack with a short warning, whose lines bounce off the walls as the bullets will.</summary>
public abstract class BouncingAttack(int reboundCount, int lineCount = 1, float angleStep = 0) : EntityAttack1007
{
    protected override int ReboundCount => reboundCount;
    protected override int count => lineCount;
    protected override float perangle => angleStep;
    protected override float linetimemin => 0.2f;
    protected override float linetimemax => 0.5f;
}

public sealed class EntityAttack5012() : BouncingAttack(reboundCount: 2);

public sealed class EntityAttack5013() : BouncingAttack(reboundCount: 1, lineCount: 3, angleStep: 45);

public sealed class EntityAttack5014() : BouncingAttack(reboundCount: 2);

/// <summary>An attack without lines: the fighter aims for some seconds, with a mark on the target or without one.</summary>
/// <param name="markEffectID">The effect on the target; 0 for none.</param>
public abstract class AimedAttack(int markEffectID, float aimSeconds = 2.5f, float waitSeconds = 2) : EntityAttack1007
{
    protected override int count => 0;
    protected override int targetEffectID => markEffectID;
    protected override float linetimemax => waitSeconds;

    protected override void OnInitData() => delaytime = aimSeconds;
}

public class EntityAttack1013() : AimedAttack(markEffectID: 3500019);

public sealed class EntityAttack1226 : EntityAttack1013;

public sealed class EntityAttack1227 : EntityAttack1013;

public sealed class EntityAttack6033 : EntityAttack1013;

public sealed class EntityAttack6034 : EntityAttack1013;

public sealed class EntityAttack6234 : EntityAttack1013;

public sealed class EntityAttack8005 : EntityAttack1013;

public sealed class EntityAttack6028() : AimedAttack(markEffectID: 3500019);

public class EntityAttack6003() : AimedAttack(markEffectID: 3500098);

public sealed class EntityAttack6023 : EntityAttack6003
{
    protected override int targetEffectID => 3500120;
}

public sealed class EntityAttack6024 : EntityAttack6003;

public sealed class EntityAttack6025 : EntityAttack6003;

public sealed class EntityAttack6026 : EntityAttack6003;

public sealed class EntityAttack6027 : EntityAttack6003;

public sealed class EntityAttack6223 : EntityAttack6003
{
    protected override int targetEffectID => 3500120;
}

public sealed class EntityAttack6224 : EntityAttack6003;

public sealed class EntityAttack6225 : EntityAttack6003;

public sealed class EntityAttack6226 : EntityAttack6003;

public sealed class EntityAttack6227 : EntityAttack6003;

public class EntityAttack1269() : AimedAttack(markEffectID: 0, aimSeconds: 2, waitSeconds: 4);

public sealed class EntityAttack1271 : EntityAttack1269;

public sealed class EntityAttack1273 : EntityAttack1269
{
    protected override float linetimemax => 7;
}

public class EntityAttack1270() : AimedAttack(markEffectID: 0, aimSeconds: 0.65f);

public sealed class EntityAttack1272 : EntityAttack1270;

public sealed class EntityAttack1274 : EntityAttack1270;
