using Moonforge.Economy;
using Moonforge.Engine.Steps;
using Moonforge.Production;
using Moonforge.Rules;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Production;

/// <summary>
/// Base of tests of buildings. The mill makes 5 a second, the kiln, which is in the second place, 15; the porters carry up
/// to 50 a second from each, and the gate sells 40. The well makes Sparks, which nobody carries.
/// </summary>
public abstract class WorkshopTest : SmallTownTest
{
    protected WorkshopTest()
    {
        Data.Write("data/config/InvestmentsConfig.json", """
            {
                "investmentTypes": { "Generator": "Workshop", "Collector": "Lodge", "Seller": "Gate", "Decorative": "Ornament" },
                "investments": [
                    { "name": "Gate", "type": "Seller" },
                    { "name": "Lodge", "type": "Collector" },
                    { "name": "Mill", "type": "Generator", "workers": ["Ann"] },
                    { "name": "Kiln", "type": "Generator", "permanent": true },
                    { "name": "Well", "type": "Generator" },
                    { "name": "Statue", "type": "Decorative" }
                ]
            }
            """);
        WriteType("Workshop", """{ "droneMoveTime": 2, "purchaseLevelMilestones": [3, 5, 10], "templateFileNames": ["Mill", "Kiln", "Well"] }""");
        WriteType("Lodge", """{ "droneMoveTime": 1, "templateFileNames": ["Lodge"] }""");
        WriteType("Gate", """{ "droneMoveTime": 3, "templateFileNames": ["Gate"] }""");
        WriteType("Ornament", "{}");
        const string ranks = """[{ "requiredLevel": 1 }, { "requiredLevel": 5, "speedMultiplier": 2, "capacityMultiplier": 3, "speedAdditive": 1 }, { "requiredLevel": 10 }]""";
        WriteTemplate("Mill", $$"""{ "cost": 10, "costCoefficient": 1.5, "speed": 10, "capacity": 20, "ranks": {{ranks}} }""");
        WriteTemplate("Kiln", $$"""{ "cost": 20, "costCoefficient": 2, "speed": 30, "capacity": 60, "ranks": {{ranks}} }""");
        WriteTemplate("Well", $$"""{ "cost": 30, "costCoefficient": 2, "speed": 1, "capacity": 2, "resource": "Workers", "ranks": {{ranks}} }""");
        WriteTemplate("Lodge", $$"""{ "speed": 100, "capacity": 200, "firstLevelFree": true, "ranks": {{ranks}} }""");
        WriteTemplate("Gate", $$"""{ "speed": 100, "capacity": 200, "firstLevelFree": true, "ranks": {{ranks}} }""");
        WriteBoard("Gate", "Lodge", "Mill", "Kiln");
    }

    protected static InvestmentManager Buildings => InvestmentManager.instance;

    protected static IdleManager Idle => IdleManager.instance;

    protected double Points
    {
        get => User.resources["Points"];
        set => User.resources["Points"] = value;
    }

    /// <summary>What stands on the board of the first crater.</summary>
    protected void WriteBoard(params string[] names) => Data.Write("data/config/prestige/Craters.json", $$"""
        [{ "name": "First", "investments": [{{string.Join(", ", names.Select(name =>
            $$$"""{ "name": "{{{name}}}", "automation": { "unlockCost": 50, "workerLevels": { "Ann": 1 } } }"""))}}] }]
        """);

    /// <summary>Reads the tables and opens the town, with the first level of everything that is named.</summary>
    protected void OpenWorkshops(params string[] bought)
    {
        foreach (var name in bought)
            User.investments[name] = new InvestmentModel { level = 1, automated = true };
        Begin(ResourceManager.instance.PreInitialize());
        OpenTown();
        Begin(Idle.PreInitialize());
        Begin(TraitManager.instance.Initialize());
    }

    protected static double Count(string statistic) => StatisticManager.instance.GetStatisticCareerValue(statistic);

    private void Begin(IEnumerator<Wait> steps)
    {
        Idle.StartSteps(steps);
        Frames(5);
    }

    private void WriteType(string name, string text) => Data.Write($"data/config/investment_types/{name}.json", text);

    private void WriteTemplate(string name, string text) => Data.Write(
        $"data/config/investment_templates/{name}.json", text.Insert(1, """ "speedCoefficient": 1, "capacityCoefficient": 1,"""));
}
