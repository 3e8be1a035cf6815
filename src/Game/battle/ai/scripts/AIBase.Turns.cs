using System.Numerics;
using Qel.Util;

namespace Game.Battle;

public abstract partial class AIBase
{
    /// <summary>Turns the fighter and ends when it looks where it should.</summary>
    public abstract class ActionTurn : ActionUIBase
    {
        private bool hasToTurn;

        /// <summary>The heading in degrees; null when there is nothing to look at.</summary>
        protected abstract float? Angle { get; }

        protected override void OnInit() => hasToTurn = true;

        protected override void OnUpdate(float interpolation)
        {
            if (!m_Entity.Exists() || m_Entity.m_AttackCtrl is not { } control)
                return;
            if (hasToTurn && Angle is { } angle)
                control.RotateHero(angle);
            hasToTurn = false;
            if (control.RotateOver())
                End();
        }

        protected float AngleTo(Vector3 position) => Utils.getAngle(position.X - m_Entity!.position.X, position.Z - m_Entity.position.Z);
    }

    /// <summary>Turns to a heading in degrees.</summary>
    public sealed class ActionRotate : ActionTurn
    {
        public float angle;

        protected override float? Angle => angle;
    }

    /// <summary>Turns to a fighter.</summary>
    public sealed class ActionRotateToEntity : ActionTurn
    {
        public EntityBase? target;

        protected override float? Angle => target.Exists() ? AngleTo(target.position) : null;
    }

    /// <summary>Turns to a place.</summary>
    public sealed class ActionRotateToPos : ActionTurn
    {
        public Vector3 pos;

        protected override float? Angle => AngleTo(pos);
    }

    /// <summary>Keeps the fighter turned to another one for some seconds.</summary>
    public sealed class ActionRotateTime : ActionUIBase
    {
        private float secondsLeft;

        public EntityBase? target;
        public float time;

        protected override void OnInit() => secondsLeft = time;

        protected override void OnUpdate(float interpolation)
        {
            if (secondsLeft <= 0)
            {
                End();
                return;
            }

            if (m_Entity.Exists())
                m_Entity.m_AttackCtrl?.RotateHero(target);
            secondsLeft -= Updater.delta;
        }
    }
}
