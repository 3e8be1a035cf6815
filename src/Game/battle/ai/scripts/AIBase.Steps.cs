using Qel.Util;

namespace Game.Battle;

public abstract partial class AIBase
{
    /// <summary>Runs steps one after the other, as one step of a script.</summary>
    public class ActionSequence : ActionBase
    {
        private readonly List<ActionBase> list = [];
        private int index;

        public ActionSequence(params ReadOnlySpan<ActionBase> steps) => list.AddRange(steps);

        public ActionSequence AddAction(ActionBase action)
        {
            list.Add(action);
            return this;
        }

        protected override void OnInit() => index = 0;

        protected override void OnUpdate(float interpolation)
        {
            if (index >= list.Count)
            {
                End();
                return;
            }

            var step = list[index];
            step.Init();
            step.Update();
            if (step.IsEnd)
                index++;
        }

        protected override void OnForceEnd()
        {
            if (index < list.Count)
                list[index].ForceEnd();
        }
    }

    /// <summary>Runs one of two steps. A condition chooses it at the beginning.</summary>
    public sealed class ActionChoose : ActionBase
    {
        private bool answer;

        public Func<bool> Condition = static () => true;
        public ActionBase? ResultTrue;
        public ActionBase? ResultFalse;

        private ActionBase? ChosenStep => answer ? ResultTrue : ResultFalse;

        protected override void OnInit()
        {
            answer = Condition();
            ChosenStep?.Init();
            if (ChosenStep is null or { IsEnd: true })
                End();
        }

        protected override void OnUpdate(float interpolation)
        {
            ChosenStep!.Update();
            if (ChosenStep.IsEnd)
                End();
        }

        protected override void OnForceEnd() => ChosenStep?.ForceEnd();
    }

    /// <summary>Runs the first of several steps whose own condition holds.</summary>
    public sealed class ActionChooseIf : ActionBase
    {
        private readonly List<ActionBase> list = [];
        private int index;

        public ActionChooseIf AddAction(ActionBase action)
        {
            list.Add(action);
            return this;
        }

        protected override void OnInit()
        {
            for (index = 0; index < list.Count; index++)
                if (list[index].ConditionBase?.Invoke() != false)
                    return;
        }

        protected override void OnUpdate(float interpolation)
        {
            if (index < list.Count)
            {
                list[index].Init();
                list[index].Update();
            }

            if (index >= list.Count || list[index].IsEnd)
                End();
        }

        protected override void OnForceEnd()
        {
            if (index < list.Count)
                list[index].ForceEnd();
        }
    }

    /// <summary>Runs one of several steps by chance: the greater its weight, the likelier it is.</summary>
    public sealed class ActionChooseRandom : ActionBase
    {
        private readonly List<(int Weight, ActionBase Step)> list = [];
        private int allWeight;
        private int currentIndex = -1;

        public ActionChooseRandom AddAction(int weight, ActionBase action)
        {
            list.Add((weight, action));
            allWeight += weight;
            return this;
        }

        protected override void OnInit()
        {
        }

        protected override void OnUpdate(float interpolation)
        {
            if (currentIndex < 0)
                currentIndex = DrawIndex();
            var step = list[currentIndex].Step;
            step.Init();
            step.Update();
            if (!step.IsEnd)
                return;
            End();
            currentIndex = -1;
        }

        /// <summary>An interrupted choice is taken up again, not drawn anew.</summary>
        protected override void OnForceEnd()
        {
            if (currentIndex >= 0)
                list[currentIndex].Step.ForceEnd();
        }

        private int DrawIndex()
        {
            var draw = GameLogic.Random(0, allWeight);
            for (var i = 0; i < list.Count; i++)
            {
                draw -= list[i].Weight;
                if (draw < 0)
                    return i;
            }

            return 0;
        }
    }

    /// <summary>Waits between two numbers of milliseconds.</summary>
    public sealed class ActionWaitRandom : ActionUIBase
    {
        private float startTime;
        private float waitTime;

        public int min;
        public int max;

        protected override void OnInit()
        {
            startTime = Updater.AliveTime;
            waitTime = GameLogic.Random(min, max) / 1000f;
        }

        protected override void OnUpdate(float interpolation)
        {
            if (waitTime <= Updater.AliveTime - startTime)
                End();
        }
    }

    /// <summary>Calls a function with the number of a move.</summary>
    public sealed class ActionMove : ActionUIBase
    {
        public int moveId;
        public Action<int>? action;

        protected override void OnInit()
        {
            action?.Invoke(moveId);
            End();
        }
    }
}
