namespace Moonforge.Tutorials;

/// <summary>Tutorials that the game itself asks about.</summary>
public static class TutorialName
{
    public const string FTUEIntroduction = "FTUETutorialIntroduction";
    public const string FTUEAutomation = "FTUETutorialAutomation";
    public const string FTUEWorker = "FTUETutorialWorker";
    public const string FTUEEndOfContent = "FTUETutorialEOC";
    public const string FTUEMap = "FTUETutorialMap";
    public const string FTUEHomebase = "FTUETutorialHomebase";
    public const string FTUEEvent = "FTUETutorialEvent";
    public const string FTUEInvestmentGenerator = "FTUEInvestmentGenerator";
    public const string FTUEInvestmentGeneratorPrestigeTwo = "FTUEInvestmentGeneratorPrestigeTwo";
    public const string FTUEInvestmentCollector = "FTUEInvestmentCollector";
    public const string FTUEInvestmentSeller = "FTUEInvestmentSeller";
    public const string FTUEBuyGeneralStore = "FTUEBuyGeneralStore";
    public const string FTUEBuyTailorShop = "FTUEBuyTailorShop";
    public const string FTUEAutomateLanternStall = "FTUEAutomateLanternStall";
    public const string FTUEAutomateGeneratorQuest = "FTUEAutomateGeneratorQuest";
    public const string FTUEAutomateGeneratorPrestigeTwo = "FTUEAutomateGeneratorPrestigeTwo";
    public const string FTUEAutomateGeneratorPrestigeThree = "FTUEAutomateGeneratorPrestigeThree";
    public const string FTUEShopStep = "FTUEShop";
    public const string FTUEAutomateCollector = "FTUEAutomateCollector";
    public const string FTUEAutomateSeller = "FTUEAutomateSeller";
    public const string FTUEPrestigeLevelOne = "FTUEPrestigeLevelOne";
    public const string FTUEPrestigeLevelTwo = "FTUEPrestigeLevelTwo";
    public const string FTUEComplete = "FTUEComplete";
    public const string FTUEEndOfContentIntroduction = "FTUEEndOfContentIntroduction";
    public const string FTUEEndOfContentInformation = "FTUEEndOfContentInformation";
    public const string FTUEEndOfContentComplete = "FTUEEndOfContentComplete";
    public const string FTUEViewMap = "FTUEViewMap";
    public const string QiroSignTutorial = "TutorialName_QiroSignTutorial";
    public const string FTUECatComicStep = "FTUECatComicStep";
}
