/*
 * Provides steps that hold other steps and run them in order, by condition or by chance, and two
 * small ones that wait or make a call. The script calls Init and Update on its current step in
 * each frame, and a container drives its own current inner step in turn. Containers that call Init
 * in each update rely on a repeated Init not starting a running step again. A step finishes with
 * End, which its container sees through IsEnd, and a forced end is handed down to the inner step.
 */
using Qel.Util;

namespace Game.Battle;

public abstract partial class AIBase
{
    /// <summary>Runs steps one after the other, as one step of a script.</summary>
    public class ActionSequence : ActionBase
    {
        private readonly List<ActionBase> innerSteps = [];
        private int index;

        public ActionSequence(params ReadOnlySpan<ActionBase> steps) => innerSteps.AddRange(steps);

        public ActionSequence AddAction(ActionBase action)
        {
            innerSteps.Add(action);
            return this;
        }

        protected override void OnInit() => index = 0;

        /// <summary>
        /// Drives at most one inner step per update, and notices the end only in the update after
        /// the last one. Two steps that finish at once thus take three updates, and an empty
        /// sequence ends in its first.
        /// </summary>
        protected override void OnUpdate(float interpolation)
        {
            if (index >= innerSteps.Count)
            {
                End();
                return;
            }

            var step = innerSteps[index];
            step.Init();
            step.Update();
            if (step.IsEnd)
                index++;
        }

        protected override void OnForceEnd()
        {
            // After the last step has ended, index equals the count until the next update, and
            // there is nothing left to stop.
            if (index < innerSteps.Count)
                innerSteps[index].ForceEnd();
        }
    }

    /// <summary>Runs one of two steps. A condition chooses it at the beginning.</summary>
    public sealed class ActionChoose : ActionBase
    {
        /// <summary>
        /// Keeps the answer for the whole run, so that ChosenStep does not switch to the other step
        /// when the condition changes halfway.
        /// </summary>
        private bool isConditionMet;

        public Func<bool> Condition = static () => true;
        public ActionBase? ResultTrue;
        public ActionBase? ResultFalse;

        private ActionBase? ChosenStep => isConditionMet ? ResultTrue : ResultFalse;

        protected override void OnInit()
        {
            isConditionMet = Condition();
            ChosenStep?.Init();
            // A missing step, or one that finishes inside its own Init as ActionMove does, needs
            // no update, so the choice is over at once.
            if (ChosenStep is null or { IsEnd: true })
                End();
        }

        protected override void OnUpdate(float interpolation)
        {
            // A null choice has already ended in OnInit, so this relies on no update coming after
            // that.
            ChosenStep!.Update();
            if (ChosenStep.IsEnd)
                End();
        }

        protected override void OnForceEnd() => ChosenStep?.ForceEnd();
    }

    /// <summary>Runs the first of several steps whose own condition holds.</summary>
    public sealed class ActionChooseIf : ActionBase
    {
        private readonly List<ActionBase> innerSteps = [];
        private int index;

        public ActionChooseIf AddAction(ActionBase action)
        {
            innerSteps.Add(action);
            return this;
        }

        protected override void OnInit()
        {
            // A step without a condition counts as holding, because null is not false: with the
            // conditions false, none, true, index stops at 1. If none holds, index ends at the
            // count, and OnUpdate then only calls End.
            for (index = 0; index < innerSteps.Count; index++)
                if (innerSteps[index].ConditionBase?.Invoke() != false)
                    return;
        }

        protected override void OnUpdate(float interpolation)
        {
            if (index < innerSteps.Count)
            {
                innerSteps[index].Init();
                innerSteps[index].Update();
            }

            if (index >= innerSteps.Count || innerSteps[index].IsEnd)
                End();
        }

        protected override void OnForceEnd()
        {
            if (index < innerSteps.Count)
                innerSteps[index].ForceEnd();
        }
    }

    /// <summary>Runs one of several steps by chance: the greater its weight, the likelier it is.</summary>
    public sealed class ActionChooseRandom : ActionBase
    {
        private readonly List<(int Weight, ActionBase Step)> innerSteps = [];
        private int totalWeight;
        /// <summary>
        /// The drawn step, or -1 while none is drawn. It outlives a forced end, so the draw waits
        /// for an update that finds it negative.
        /// </summary>
        private int currentIndex = -1;

        public ActionChooseRandom AddAction(int weight, ActionBase action)
        {
            innerSteps.Add((weight, action));
            totalWeight += weight;
            return this;
        }

        /// <summary>
        /// Leaves currentIndex alone, since resetting it here would lose an interrupted choice.
        /// </summary>
        protected override void OnInit()
        {
        }

        protected override void OnUpdate(float interpolation)
        {
            if (currentIndex < 0)
                currentIndex = DrawIndex();
            var step = innerSteps[currentIndex].Step;
            step.Init();
            step.Update();
            if (!step.IsEnd)
                return;
            End();
            // Only a step that ran to its end clears the choice, so that the next run draws again.
            currentIndex = -1;
        }

        /// <summary>An interrupted choice is taken up again, not drawn anew.</summary>
        protected override void OnForceEnd()
        {
            if (currentIndex >= 0)
                innerSteps[currentIndex].Step.ForceEnd();
        }

        /// <summary>
        /// Takes the weights off the draw one by one until it falls below zero. With weights 1 and
        /// 3, a draw of 0 gives index 0, while a draw of 2 goes to 1 and then to -2, which gives
        /// index 1. A draw that the weights don't use up falls back to the first step.
        /// </summary>
        private int DrawIndex()
        {
            var draw = GameLogic.Random(0, totalWeight);
            for (var i = 0; i < innerSteps.Count; i++)
            {
                draw -= innerSteps[i].Weight;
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
            // The limits are in milliseconds but AliveTime counts seconds, so a draw of 1500
            // becomes 1.5. Each start draws a new wait.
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
            // All the work is done at the start, so the step is over without an update, even when
            // there is no function to call.
            action?.Invoke(moveId);
            End();
        }
    }
}
