using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Workers;

namespace Moonforge.Tests.Harness;

/// <summary>
/// Base of tests of people and craters in a town of their own: three workers, and three craters that ask more and more of
/// them. The third one has cycles.
/// </summary>
public abstract class SmallTownTest : GameTest
{
    protected SmallTownTest()
    {
        Data = new DataFiles();
        Data.TakeShippedSettings();
        Data.Write("data/config/WorkersConfig.json", """
            {
                "workerFileNames": { "People": false },
                "rarityColors": { "Common": "#112233" },
                "levels": {
                    "cardCosts": [1, 2, 4],
                    "resourceCosts": { "Common": [0, 5, 10], "Rare": [0, 7, 14] },
                    "investmentProductionMultipliers": { "Common": [2, 3, 4], "Rare": [3, 6, 9] }
                }
            }
            """);
        Data.Write("data/config/workers/People.json", """
            [
                { "name": "Ann", "rarity": "Common", "gender": "Female", "tags": ["early", ""], "id": "a" },
                { "name": "Bo", "rarity": "Rare", "gender": "Male" },
                { "name": "Cy", "rarity": "Common" }
            ]
            """);
        Data.Write("data/config/PrestigeConfig.json", """{ "prestigeLevelConfigsFilename": "Craters", "resourcesToReset": ["Points"] }""");
        Data.Write("data/config/prestige/Craters.json", """
            [
                {
                    "name": "First", "maxWorkerLevel": 2, "productionBonus": 1, "targetQuestCompletions": 2,
                    "investments": [
                        { "name": "Mill", "automation": { "unlockCost": 50, "workerLevels": { "Ann": 1, "Bo": 1 } } }
                    ]
                },
                {
                    "name": "Second", "maxWorkerLevel": 3, "productionBonus": 2, "targetQuestCompletions": 2,
                    "investments": [
                        { "name": "Mill", "automation": { "unlockCost": 60, "workerLevels": { "Ann": 3, "Bo": 1 } } },
                        { "name": "Kiln", "automation": { "unlockCost": 70, "workerLevels": { "Cy": 2 } } }
                    ]
                },
                {
                    "name": "Third", "maxWorkerLevel": 3, "productionBonus": 2, "districtProductionMultiplier": 4, "targetQuestCompletions": 2,
                    "investments": [{ "name": "Mill" }, { "name": "Kiln" }],
                    "prestigeCycleConfigs": [
                        { "activeInvestments": ["Mill", "Kiln"], "cyclePeriod": 3600 },
                        { "cyclePeriod": 3600 },
                        { "activeInvestments": ["Kiln", "Shed"], "cyclePeriod": 3600, "boardPrefabName": "Night" }
                    ]
                }
            ]
            """);
        Data.Write("data/config/InvestmentsConfig.json", """
            {
                "investmentTypes": { "Generator": "Generator" },
                "investments": [
                    { "name": "Mill", "type": "Generator", "workers": ["Ann", "Bo"] },
                    { "name": "Kiln", "type": "Generator", "workers": ["Cy"] }
                ]
            }
            """);
    }

    private protected DataFiles Data { get; }

    protected static PrestigeManager Prestige => PrestigeManager.instance;

    protected static WorkerManager Workers => WorkerManager.instance;

    /// <summary>Reads the tables and takes up the player's state.</summary>
    protected void OpenTown(int prestigeLevel = 1)
    {
        User.prestigeModel.prestigeLevel = prestigeLevel;
        Prestige.StartSteps(Prestige.PreInitialize());
        InvestmentManager.instance.StartSteps(InvestmentManager.instance.PreInitialize());
        Workers.StartSteps(Workers.PreInitialize());
        Frames(10);
        Workers.StartSteps(Workers.Initialize());
        Frames(5);
    }

    public override void Dispose()
    {
        base.Dispose();
        Data.Dispose();
        GC.SuppressFinalize(this);
    }
}
